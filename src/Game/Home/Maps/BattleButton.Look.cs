namespace TinAndThread;

public sealed partial class BattleButton
{
    const float Side = 34, ClockOver = 24;

    /// <summary>The large green button, with its price, and a line below it that says what is missing.</summary>
    public static BattleButton Make(string key = "BATTLE", float width = 430)
    {
        BattleButton component = null!;
        var button = CostButton.Make(null, Look.Go, () => component.OnClick(), () => component.OnClick(), height: 130, sound: GenericButtonSfxEnum.Start_fight);
        Label fight = Ui.Text(key, Style.Hero).Shrinks(26), again = Ui.Paragraph("BATTLE_REFRESH", Style.Hero.Sized(30)).Aligned(Align.Centre), enough = Ui.Text("BATTLE_REFRESH_CAP", Style.Hero.Sized(40)).Shrinks(24);
        var inside = button.multiState!.button!.Get<LayerLayout>()!;
        inside.Padding = inside.Padding with { Left = Side, Right = Side };
        var clock = Ui.Text("", Style.Picture.Sized(26));
        var content = button.multiState!.button!.Content!.Object;
        foreach (var words in new[] { enough, again, fight }) content.Add(words.Object, at: 0);
        var timer = Ui.Piece(Kit.Chip, Ui.Row(8, Ui.Icon("mark-clock", 40), clock).Pad(12, 0, 20, 0)).Height(48).At(Align.Top, 0, -ClockOver);
        button.Object.Add(timer.Object);
        // Beside the layout, so that the button stays where it is when the line comes. It lies on the edge of the card, and needs a ground of its own.
        var lack = Ui.Text("", Style.Picture.Sized(24) with { Colour = new(0xffffb3a6) }).Aligned(Align.Centre).Shrinks(17);
        var error = Ui.Piece(Kit.Chip, lack.In((20, 0, 20, 2))).Size(width, 46).At(Align.Bottom, 0, 50).With(new UiStrip { text = lack });
        error.Object.IsActive = false;
        return component = Ui.Layers(button.Width(width), error).With(new BattleButton
        {
            battleText = fight, refreshText = again, refreshCap = enough, cost = button, timer = timer.With(new UiTimer { timerText = clock, container = timer }), error = error,
            canvasGroup = button.Group(), refreshCapNotif = "BATTLE_REFRESH_CAP",
        });
    }
}
