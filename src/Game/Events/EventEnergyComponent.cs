namespace TinAndThread;

/// <summary>The energy of the event that the player is in. It counts up by itself, and a tap offers more.</summary>
public sealed class EventEnergyComponent : ResourceComponent
{
    public required LoadedImage icon;

    static IEnergyEvent? Event => EventItemComponent.Event as IEnergyEvent;

    [Template("header/EVENT_ENERGY")]
    static SceneObject Template()
    {
        var icon = LoadedImage.Icon(64, 64);
        var text = Ui.Text("", Style.Label).Aligned(Align.Right).Shrinks();
        var more = Ui.Button(null, Look.Go, OpenPopup, "sign-plus", 42).Width(40);
        var pill = Ui.Piece(Kit.Pill, Ui.Row(8, icon, text.Wide(), more).Pad(-8, -4, 8, 4)).Size(220, 56);
        pill.TakesFingers = true;
        pill.Object.Add(new ClickToolTipOpener());
        pill.Object.Add(new ParticleForceFieldProvider());
        return pill.With(new EventEnergyComponent { icon = icon, count = pill.With(new AnimatedCount { text = text, bigNumbersMode = false }) }).Object;
    }

    public override PictureReference? Icon => Event?.Energy.Item.iconRef;
    public override string NameKey => Event?.Energy.Item.nameLoca ?? "";
    public override string DescKey => Event?.Energy.Item.descriptionLoca ?? "";
    public override Transform? IconTransform => icon.Transform;
    public override bool HasOutline => false;
    public override Rarity Rarity => Event?.Energy.Item.Rarity ?? Rarity.COMMON;

    public override void Refresh()
    {
        Object.IsActive = Event is { IsEnding: false };
        if (Event is not { } energetic || !Object.IsActive) return;
        icon.LoadIcon(Icon);
        Get<ParticleForceFieldProvider>()?.SetDataId(energetic.Energy.Item);
        count.Text = energetic.Energy.Limit < 1 ? "" : $"{{0}}/{energetic.Energy.Limit}";
        if (count.Increment is null) count.DisplayValue(EventEnergy.Get(energetic));
    }

    public override void Increment(CurrencyIncrementManager incrementManager)
    {
        if (Event is { } energetic) CountUp(incrementManager.GetIncrement(energetic.Energy.Item.internalId), showDecrement: true);
    }

    protected override void OnEnabled() => Repeat(1, 1, Refresh);

    static void OpenPopup()
    {
        if (Event is { } energetic && MenuManager.GetInstance() is { IsPopupActive: false }) PopupManager.OpenPopup(new EnergyEventLayerData(energetic));
    }
}
