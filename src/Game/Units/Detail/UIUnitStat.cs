namespace TinAndThread;

/// <summary>Something about a unit with its name, its value and what it means. Parts that have nothing to say are not there.</summary>
public sealed class UIUnitStat : Component
{
    public required Label nameText, descriptionText;
    public required ModifiedStat valueText;
    public required Image icon;

    public static UIUnitStat Make()
    {
        Label name = Ui.Text("", Style.Paper.Sized(28)).Shrinks(), value = Ui.Text("", Style.Paper.Sized(30)), description = Ui.Paragraph("", Style.PaperNote.Sized(24));
        var icon = Ui.Make(new Image(), []).Size(56, 56);
        return Ui.Row(18, icon, Ui.Column(0, Ui.Row(12, name.Wide(), value), description).Wide()).Pad(0, 12, 0, 12)
            .With(new UIUnitStat { nameText = name, descriptionText = description, valueText = value.With(ModifiedStat.Of(value, Palette.Plum, isOnPaper: true)), icon = icon });
    }

    public void Init(string name, string value, PictureReference? icon, string description, ModifiedStat.Type look = ModifiedStat.Type.BASIC)
    {
        Set(nameText, name);
        Set(descriptionText, description);
        valueText.SetState(look);
        Set(valueText.text!, value);
        this.icon.Object.IsActive = icon is not null;
        if (icon is not null) this.icon.Picture = Pictures.Get(icon.id);
    }

    static void Set(Label label, string text)
    {
        label.Object.IsActive = text != "";
        label.Text = text;
    }
}
