using System.Collections;

namespace TinAndThread;

/// <summary>
/// The bar over the menus. Each menu says which parts stand in it and on which side. A part is made when it is first asked for, and
/// kept for the next menu.
/// </summary>
public sealed class Header : SingletonCurrentInstance<Header>
{
    const float BackgroundDelay = 0.5f;

    public required SceneObject leftPanel, rightPanel, background;
    public required TeamPowerComponent teamPowerComponent;
    readonly List<HeaderComponent> inactiveComponents = [], leftComponents = [], rightComponents = [];
    bool shouldIncrementCurrency, headerShown, previousScreenIsPopup, hasBackground;

    IEnumerable<HeaderComponent> Shown => leftComponents.Concat(rightComponents);

    /// <summary>Then it doesn't darken what lies behind its counters.</summary>
    public bool IsAbovePopup
    {
        get;
        set
        {
            field = value;
            background.IsActive = hasBackground && !value;
        }
    }

    public void AddComponent(HeaderParam headerParam) => AddComponent(headerParam.headerEnum, headerParam.side);

    /// <summary>One that is shown already, or that the game does not have, is left out.</summary>
    public void AddComponent(HeaderEnum headerType, HeaderSide side)
    {
        if ((FindInactiveHeaderComponent(headerType) ?? Make(headerType)) is { } component) AddComponent(component, side);
    }

    public void AddComponent(HeaderComponent component, HeaderSide side)
    {
        component.Side = side;
        (side == HeaderSide.LEFT ? leftComponents : rightComponents).Add(component);
        inactiveComponents.Remove(component);
    }

    public void Show()
    {
        Show(leftComponents, leftPanel);
        Show(rightComponents, rightPanel);
        headerShown = true;
    }

    public void Clear()
    {
        Clear(leftComponents, leftPanel);
        Clear(rightComponents, rightPanel);
    }

    public HeaderComponent? FindActiveHeaderComponent(HeaderEnum headerType) => Shown.FirstOrDefault(component => component.type == headerType);

    /// <summary>Of exactly that class.</summary>
    public T? FindActiveHeaderComponent<T>() where T : class => Shown.FirstOrDefault(component => component.GetType() == typeof(T)) as T;

    public T? FindActiveHeaderComponent<T>(HeaderEnum headerEnum) where T : class =>
        Shown.FirstOrDefault(component => component.type == headerEnum && component.GetType() == typeof(T)) as T;

    public HeaderComponent? FindInactiveHeaderComponent(HeaderEnum headerType) => inactiveComponents.Find(component => component.type == headerType);

    /// <summary>Lets every counter count up what was gained since; each gain is shown once.</summary>
    public void IncrementCurrencies()
    {
        if (CurrencyIncrementManager.GetInstance() is not { } manager) return;
        foreach (var component in Shown.ToArray()) component.Increment(manager);
        manager.ResetIncrements();
    }

    public void SetTitle(string text, PictureReference? assetReferenceSprite = null) => FindActiveHeaderComponent<TitleComponent>()?.InitTitle(text, assetReferenceSprite);
    public void SetTeamNumber(int number) => FindActiveHeaderComponent<TeamNumberComponent>()?.SetNumberTeam(number);
    public void SetUnitTypeDisplayer(ClassDisplayerComponent.Type type, List<FilterData> filters) => FindActiveHeaderComponent<ClassDisplayerComponent>()?.SetComponent(type, filters);

    public void RemoveUnitTypeDisplayer(ClassDisplayerComponent.Type type)
    {
        if (FindActiveHeaderComponent<ClassDisplayerComponent>() is { } displayer) displayer.Object.IsActive = false;
    }

    public void SetIconList(IReadOnlyList<PictureReference> icons, string loca) => FindActiveHeaderComponent<IconListHeader>()?.SetComponent(icons, loca);

    public void SetAllyTeamComponent(int power, int count = 0)
    {
        teamPowerComponent.Object.IsActive = true;
        teamPowerComponent.SetAllyPower(power, count);
    }

    public void SetEnemyTeamComponent(int power) => teamPowerComponent.SetEnemyPower(power);
    public void SetOutlook(BattleOutlook outlook) => teamPowerComponent.SetOutlook(outlook);
    public void DeactivateTeamComponent() => teamPowerComponent.Object.IsActive = false;

    public void SetButtonsInteractable(bool isInteractable)
    {
        foreach (var component in Shown)
            if (component.Get<Button>() is { } button) button.IsInteractable = isInteractable;
    }

    protected override void OnStarted()
    {
        foreach (var component in inactiveComponents) component.Object.IsActive = false;
        StartRoutine(ShowBackground());
        this.Hears<MenuLoadedNotification>([Notification.Type.MENU_LOADED], OnMenuLoaded, alsoLast: true);
        if (UserInfo.Get() is { } player) player.SourceReleased += IncrementCurrencies;
    }

    protected override void OnDestroyed()
    {
        if (UserInfo.Get() is { } player) player.SourceReleased -= IncrementCurrencies;
    }

    protected override void OnFrame()
    {
        if (!shouldIncrementCurrency || !headerShown) return;
        (shouldIncrementCurrency, headerShown) = (false, false);
        IncrementCurrencies();
    }

    /// <summary>Comes more than once for a menu: gains wait until the menu has built its bar, unless only a popup went from above it.</summary>
    void OnMenuLoaded(MenuLoadedNotification loaded)
    {
        if (MenuManager.GetInstance() is not { CurrentMenu: { } menu } menus) return;
        var isPopup = menus.IsPopupActive;
        shouldIncrementCurrency = menu.ShouldIncrementCurrency(loaded.screenType, isPopup);
        // What the menu doesn't want to be counted up shows at once.
        if (CurrencyIncrementManager.GetInstance()?.HasIncrements == false)
            foreach (var counter in Shown.OfType<ResourceComponent>()) counter.Refresh();
        if (shouldIncrementCurrency && previousScreenIsPopup)
        {
            shouldIncrementCurrency = false;
            IncrementCurrencies();
        }
        else if (shouldIncrementCurrency) headerShown = false;
        previousScreenIsPopup = isPopup;
    }

    HeaderComponent? Make(HeaderEnum headerType)
    {
        if (FindActiveHeaderComponent(headerType) is not null || World.Current.Assets.GetTemplate($"header/{headerType}") is not { } template) return null;
        var made = template.Build();
        made.IsActive = false;
        Object.Add(made);
        var component = made.GetInChildren<HeaderComponent>(alsoInactive: true) ?? throw new InvalidOperationException($"{template.Id} is no part of the header.");
        component.type = headerType;
        return component;
    }

    static void Show(List<HeaderComponent> components, SceneObject panel)
    {
        foreach (var component in components)
        {
            panel.Add(component.Object);
            component.Object.IsActive = true;
            component.Refresh();
        }
    }

    void Clear(List<HeaderComponent> components, SceneObject panel)
    {
        inactiveComponents.AddRange(components);
        components.Clear();
        while (panel.Children is [var first, ..])
        {
            first.IsActive = false;
            Object.Add(first);
        }
    }

    IEnumerator ShowBackground()
    {
        yield return Wait.Seconds(BackgroundDelay);
        hasBackground = true;
        background.IsActive = !IsAbovePopup;
    }
}
