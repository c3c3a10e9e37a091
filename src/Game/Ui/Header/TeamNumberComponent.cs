/*
 * Shows the filled places of a team as a row of beads, which the template makes once and
 * SetNumberTeam only gives other pictures.
 */
namespace TinAndThread;

/// <summary>How many places of the team are filled.</summary>
public sealed class TeamNumberComponent : HeaderComponent
{
    public required List<Image> teamImages;
    public required Picture noUnitImage, presentUnitImage;

    [Template("header/TEAM_NUMBER")]
    static TeamNumberComponent Template()
    {
        var images = Enumerable.Range(0, GameConstants.maxUnitsPerTeam).Select(_ => Ui.Picture("ui/bead-empty", 30, 30)).ToList();
        return Ui.Row(4, [.. images.Select(image => image.Object)]).With(new TeamNumberComponent
        {
            teamImages = images, noUnitImage = Pictures.Get("ui/bead-empty"), presentUnitImage = Pictures.Get("ui/bead-full"),
        });
    }

    public void SetNumberTeam(int number)
    {
        // With 3, beads 0 to 2 are full; 0 or less empties the row, and a number beyond its length
        // fills it.
        for (var i = 0; i < teamImages.Count; i++) teamImages[i].Picture = i < number ? presentUnitImage : noUnitImage;
    }
}
