namespace TinAndThread;

/// <summary>How much the player has of an item of the event that he is in: its score, its coins, its potions, his tries.</summary>
public sealed class EventItemComponent : ResourceComponent
{
    public required LoadedImage icon;

    /// <summary>Which of the event's items; none hides the counter.</summary>
    public required Func<EventData?, ItemData?> itemOf;
    ItemData? item;

    /// <summary>The event that the player is in. Its screens say so whenever they come to the top: he may have been at another one meanwhile.</summary>
    public static EventData? Event
    {
        get => UserInfo.Get()?.GetEventHistoryManager().GetCurrentEventData();
        set => UserInfo.Get()?.GetEventHistoryManager().SetCurrentEventId(value?.internalId ?? -1);
    }

    /// <summary>The stars of all castles are one item; how many this climb brought is told beside its gifts.</summary>
    [Template("header/EVENT_SCORE_ITEM")]
    static SceneObject Score() => Pill(static data => data is HeroEventData ? null : (data as RulesEventData)?.ScoreItem);

    [Template("header/EVENT_GACHA_ITEM")]
    static SceneObject Gacha() => Pill(static data => (data as RulesEventData)?.GachaItem);

    [Template("header/EVENT_POTION_ITEM")]
    static SceneObject Potion() => Pill(static data => (data as IEnergyEvent)?.Energy.Potion);

    [Template("header/EVENT_ADDITIONAL_ITEM")]
    static SceneObject Additional() => Pill(static data => (data as PvpEventData)?.additionalItem);

    [Template("header/MINING_TRY")]
    static SceneObject Tries() => Pill(static data => (data as ITryEventData)?.TryResource);

    [Template("header/CASTLE_CURRENCY")]
    static SceneObject Castle() => Pill(static _ => GameDataManager.Current?.castleItem);

    static SceneObject Pill(Func<EventData?, ItemData?> itemOf)
    {
        var icon = LoadedImage.Icon(64, 64);
        var text = Ui.Text("", Style.Label).Aligned(Align.Right).Shrinks();
        var pill = Ui.Piece(Kit.Pill, Ui.Row(8, icon, text.Wide()).Pad(-8, -4, 24, 4)).Size(190, 56);
        pill.TakesFingers = true;
        pill.Object.Add(new ClickToolTipOpener());
        pill.Object.Add(new ParticleForceFieldProvider());
        return pill.With(new EventItemComponent { icon = icon, itemOf = itemOf, count = pill.With(new AnimatedCount { text = text, bigNumbersMode = false }) }).Object;
    }

    public override PictureReference? Icon => item?.iconRef;
    public override string NameKey => item?.nameLoca ?? "";
    public override string DescKey => item?.descriptionLoca ?? "";
    public override Transform? IconTransform => icon.Transform;
    public override bool HasOutline => item?.IconHasOutline() == true;
    public override Rarity Rarity => item?.Rarity ?? Rarity.COMMON;

    public override void Refresh()
    {
        var wanted = itemOf(Event);
        if (wanted != item)
        {
            count.StopAnim();
            count.Increment = null;
        }
        item = wanted;
        Object.IsActive = item is not null;
        if (item is null) return;
        icon.LoadIcon(Icon);
        Get<ParticleForceFieldProvider>()?.SetDataId(item);
        count.Text = Event is ITryEventData { MostTries: > 0 and var most } tries && item == tries.TryResource ? $"{{0}}/{most}" : "";
        if (count.Increment is null) count.DisplayValue(item.GetQuantity());
    }

    public override void Increment(CurrencyIncrementManager incrementManager)
    {
        if (item is not null) CountUp(incrementManager.GetIncrement(item.internalId), showDecrement: true);
    }
}
