namespace TinAndThread;

/// <summary>A line on a toy of a team: what makes it stronger, or weaker, in this battle.</summary>
public sealed class EditTeamBoostUnit : Component
{
    const string Good = "#9BE27A", Bad = "#F59A8A";

    public required Label descriptionBoost;

    public static EditTeamBoostUnit Make()
    {
        var text = Ui.Text("", Style.Label.Sized(24));
        return Ui.Piece(Kit.Chip, text.In((14, 0))).Height(40).With(new EditTeamBoostUnit { descriptionBoost = text });
    }

    public void SetText(string boostKey, BoostData boost)
    {
        var colour = boost.value < 0 ? Bad : Good;
        descriptionBoost.Say(() => $"{TextProvider.GetText(boostKey)} <color={colour}>{AuraBonuses.Value(boost)}</color>");
    }

    public void SetText(string boostKey, string text) => descriptionBoost.Say(() => $"{TextProvider.GetText(boostKey)} <color={Good}>{text}</color>");
}
