namespace TinAndThread;

/// <summary>Tells a toy's story, and explains what its signs and numbers mean.</summary>
public sealed class PopupMoreDetails : BasePopup
{
    UnitViewerImage unitViewer = null!;
    Label unitName = null!, unitDescription = null!;
    UnitCategoryContainer classContainer = null!, traitContainer = null!;
    UIUnitStat powerStat = null!, hpStat = null!, atkStat = null!, lvlStat = null!, starsStat = null!;

    [Screen(ScreenType.MORE_DETAILS_POPUP)]
    static SceneObject Template() => Ui.For<PopupMoreDetails>(popup =>
    {
        var rows = Ui.Column(0,
            popup.classContainer = Ui.Column(0).With(new UnitCategoryContainer()), popup.traitContainer = Ui.Column(0).With(new UnitCategoryContainer()), Ui.DottedLine(),
            popup.powerStat = UIUnitStat.Make(), popup.hpStat = UIUnitStat.Make(), popup.atkStat = UIUnitStat.Make(), popup.lvlStat = UIUnitStat.Make(), popup.starsStat = UIUnitStat.Make());
        var scroll = Ui.Scroll(rows);
        return Ui.Panel(
            Ui.Row(40,
                Ui.Column(14, popup.unitViewer = UnitViewerImage.Make(420, 440),
                    (popup.unitName = Ui.Text("", Style.Heading).Shrinks()).Aligned(Align.Centre), (popup.unitDescription = Ui.Paragraph("")).Aligned(Align.Top)).Width(420),
                Ui.Piece(Kit.Card, Ui.Row(20, scroll.Wide(), Ui.ScrollBar(scroll)).Stretched().Pad(32, 16, 20, 24)).Wide()).Stretched(),
            Ui.RoundButton("nav-close", Look.Danger, popup.Close, 76).At(Align.TopRight, 24, -26)).Size(1240, 800).At(Align.Centre);
    });

    public override void Init(NavigationLayerData navigationData)
    {
        base.Init(navigationData);
        var wishes = (MoreDetailsPopupData)navigationData;
        var (unit, data) = (wishes.unitData!, GameDataManager.Current!);
        unitViewer.Init(unit, wishes.unitConfig, unit.unitDetailScaleModifier, layer: 1);
        unitName.Says(unit.nameLoca);
        unitDescription.Says(unit.descriptionLoca);
        classContainer.Init(data.GetClassDatas(), unit.classMask);
        traitContainer.Init(data.GetTraitDatas(), unit.traitMask);
        var now = UnitStatValues.Of(unit, wishes.unitConfig);
        Show(powerStat, "UNIT_POWER", now.Power, "ui/icon-sign-battle");
        Show(hpStat, "UNIT_HEALTH", now.Health, "ui/icon-skill-heal");
        Show(atkStat, "UNIT_ATTACK", now.Attack, "ui/icon-skill-attack-up");
        Show(lvlStat, "UNIT_LEVEL", now.Level, "ui/icon-currency-nectar", now.IsLinked ? ModifiedStat.Type.LINKED_LVL : ModifiedStat.Type.BASIC);
        Show(starsStat, "UNIT_STAR", now.Star, "ui/star-full");

        static void Show(UIUnitStat row, string key, int value, string icon, ModifiedStat.Type look = ModifiedStat.Type.BASIC) =>
            row.Init(TextProvider.GetText(key), TextProvider.BigNumbers(value), new(icon), TextProvider.GetText(key + "_DESCRIPTION"), look);
    }
}
