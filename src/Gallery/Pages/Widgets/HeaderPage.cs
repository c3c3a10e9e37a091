namespace TinAndThread.Gallery;

/// <summary>The header as several screens ask for it, with counters that count up.</summary>
public sealed class HeaderPage : GalleryPage
{
    static readonly HeaderEnum[][] bars =
    [
        [HeaderEnum.PLAYER_PROFILE, HeaderEnum.ENERGY, HeaderEnum.GOLD, HeaderEnum.HARD_CURRENCY, HeaderEnum.SETTING_BUTTON],
        [HeaderEnum.BACK_BUTTON, HeaderEnum.TITLE, HeaderEnum.AVAILABLE_UNIT, HeaderEnum.GOLD, HeaderEnum.MAGIC_DUST],
        [HeaderEnum.BACK_BUTTON, HeaderEnum.TITLE, HeaderEnum.TEAM_NUMBER, HeaderEnum.ENERGY],
        [HeaderEnum.BACK_BUTTON, HeaderEnum.HOME_BUTTON, HeaderEnum.TITLE, HeaderEnum.CLASS_DISPLAYER, HeaderEnum.ICON_LIST, HeaderEnum.INFOS_BUTTON, HeaderEnum.SHOP_BUTTON],
    ];

    public override void Open()
    {
        Player.Begin();
        SceneFieldManager.GetInstance()!.OpenMenuScene();
    }

    public override void Play(GalleryVisit visit)
    {
        visit.Settle();
        visit.Host.RunSeconds(1.5f);
        MenuManager.GetInstance()!.CurrentMenu!.Object.IsActive = false;
        UserInfo.Get()!.SetName("Mira");
        for (var i = 0; i < bars.Length; i++)
        {
            Show(bars[i]);
            visit.InBothLanguages($"{i + 1}");
            visit.Picture($"{i + 1}");
        }
        Show(bars[0]);
        UserInfo.Get()!.GetCurrencyManager().SetCurrency(CurrencyEnum.GOLD, 190_000, ReceivableSourceEnum.BATTLE, ReceivableSourceEnum.BATTLE, boundingText: true);
        Header.GetInstance()!.IncrementCurrencies();
        visit.Host.RunSeconds(0.3f);
    }

    static void Show(HeaderEnum[] parts)
    {
        var header = Header.GetInstance()!;
        header.Object.IsActive = true;
        header.Clear();
        foreach (var part in parts)
            header.AddComponent(part, part is HeaderEnum.PLAYER_PROFILE or HeaderEnum.BACK_BUTTON or HeaderEnum.HOME_BUTTON or HeaderEnum.TITLE or HeaderEnum.AVAILABLE_UNIT or HeaderEnum.TEAM_NUMBER
                ? HeaderSide.LEFT : HeaderSide.RIGHT);
        header.Show();
        header.SetTitle("UNIT_UNLOCK");
        header.SetTeamNumber(4);
        header.SetUnitTypeDisplayer(ClassDisplayerComponent.Type.RECOMMENDED, [.. GameDataManager.Current!.GetClassDatas().Take(2)]);
        header.SetIconList([new("ui/icon-currency-gold"), new("ui/icon-mark-gift")], "BADGE_NEW");
        if (parts.Contains(HeaderEnum.TEAM_NUMBER))
        {
            header.SetTitle("DIG_TUB");
            header.SetAllyTeamComponent(49_050, 6);
            header.SetEnemyTeamComponent(52_900);
            header.SetOutlook(BattleOutlook.AutoAtAPrice);
        }
        else header.DeactivateTeamComponent();
    }
}
