namespace TinAndThread;

/// <summary>Explains a screen: its rules, numbered.</summary>
public sealed class InfosPopup : BasePopup
{
    const float MostHeight = 640;
    const string Separator = "<li>";

    Label title = null!, intro = null!;
    SceneObject list = null!;
    ScrollView scroll = null!;

    public sealed class PopupData(ScreenType menuScreenType) : NavigationLayerData(SceneType.MENU, ScreenType.INFOS_POPUP)
    {
        /// <summary>The screen that is explained.</summary>
        public ScreenType menuScreenType = menuScreenType;
    }

    [Screen(ScreenType.INFOS_POPUP)]
    static SceneObject Template() => Ui.For<InfosPopup>(popup =>
    {
        popup.scroll = Ui.Scroll(popup.list = Ui.Column(0).Stretched());
        var frame = Ui.Popup("", 800, Ui.Column(28,
            popup.intro = Ui.Paragraph("", Style.Note.Sized(28)),
            Ui.Piece(Kit.Card, Ui.Row(20, popup.scroll.Wide(), Ui.ScrollBar(popup.scroll)).Stretched().Pad(28, 14, 20, 22))), ribbon: "blue", close: popup.OnReturnButton);
        popup.title = ConfirmPopup.Ribbon(frame).Title;
        return frame;
    });

    /// <summary>As high as the rules need, until they have to scroll.</summary>
    void RebuildLayout()
    {
        Layout.RebuildNow((RectTransform)Transform);
        scroll.Height(MathF.Min(MostHeight, scroll.Content.Height));
        Layout.RebuildNow((RectTransform)Transform);
    }

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var key = $"INFO_POPUP_{((PopupData)navigationData).menuScreenType}";
        title.Says(key + "_TITLE");
        intro.Says(key + "_INTRO");
        var number = 0;
        foreach (var rule in TextProvider.GetText(key + "_DESC").Split(Separator, StringSplitOptions.RemoveEmptyEntries))
        {
            if (number > 0) list.Add(Ui.DottedLine());
            var row = new Template<ListElement>(ListElement.Row).Place(list);
            (row.number.Text, row.text.Text) = ($"{++number}", rule);
        }
        RebuildLayout();
    }
}
