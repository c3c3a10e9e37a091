/*
 * Offers a plate for each fruit except None, and drops the chosen one into the jar where the user
 * taps. Save writes the jar's record as JSON under the name in the field, and Play starts the
 * round on the same jar. Both plates read their values when clicked, so what is typed and laid at
 * that moment counts.
 */
using Newtonsoft.Json;
using static TinAndThread.Gallery.Bench;

namespace TinAndThread.Gallery;

/// <summary>Where the boards of the fruit jar are laid: choose a fruit, drop it, and save what lies in the jar into the content folder.</summary>
public sealed class FruitBoardPage : GalleryPage
{
    FruitMerger jar = null!;

    public override void Open()
    {
        Player.Begin();
        jar = Ui.Make(new FruitMerger(), []).Fill();
        var (file, said) = (Ui.Field(""), Note(""));
        file.Text = "new-board";
        World.Current.Scenes.Place(Ui.Screen("Menu", Ui.Colour(Palette.Ink).Fill(), jar,
            Ui.Column(6, [.. Enum.GetValues<FruitType>().Where(static type => type != FruitType.None).Select(type => Plate(type.ToString(), () => jar.OnSpawnFruit(type)))]).Width(300).At(Align.BottomLeft, 40, -40),
            Ui.Column(12, file, Plate("Save", () => Save($"levels/fruit/{file.Text}.json", JsonConvert.SerializeObject(jar.OnRecord()), said)), Plate("Play", jar.StartNextRound), said).Width(430).At(Align.TopRight, -40, 40)));
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        foreach (var type in new[] { FruitType.Peach, FruitType.Lime })
        {
            jar.OnSpawnFruit(type);
            // Spawning comes first and the tap then says where: the peach goes to -1 and the lime
            // to 1.5.
            visit.Host.Tap(jar.ToWindow(new(type == FruitType.Lime ? 1.5f : -1, 3)));
            visit.Host.RunSeconds(1.5f);
        }
        visit.Picture("laid");
    }
}
