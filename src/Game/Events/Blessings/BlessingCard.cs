using System.Numerics;
using static TinAndThread.BlessingData;

namespace TinAndThread;

/// <summary>What a blessing does, for whom, how rare it is and what its next level costs.</summary>
public sealed partial class BlessingCard : SkillToolTipOpener
{
    public required LoadedImage skillImage, target;
    public required Label skillTitle, targetText;
    public required MultiStateUI rarity;

    /// <summary>By <see cref="BlessingRarity"/>.</summary>
    public MultiStateUI.State[] rarityStates = [new(), new(), new()];

    /// <summary>Of a blessing that the schedule lends for a while.</summary>
    public required UiTimer timer;
    public required UICost cost;
    public required Button goButton;
    public required SceneObject footer, costTag;

    /// <summary>Beside a price that is too high, where a sponsor pays it.</summary>
    public required SceneObject sponsor;
    public required StackLayout levels;
    BlessingData? blessing;
    Action<BlessingCard>? callback;
    Action<int, bool>? callbackClose;
    ScheduleEvent? scheduler;
    Routine? counting;
    bool canSelect, withAd;

    public BlessingData? Blessing => blessing;

    /// <summary>None where it is free.</summary>
    public Cost? Price { get; private set; }

    /// <summary>Its price is too high: something else can be given for it.</summary>
    public bool WithAd => withAd;
    public override Camera? RefCamera => null;

    static GameDataManager? Data => GameDataManager.Current;

    /// <param name="callback">The card was tapped.</param>
    /// <param name="closeCallback">It was chosen, by its number, and whether its price is too high.</param>
    /// <param name="purchaseLevel">How many levels are held; -1 where blessings have no price.</param>
    /// <param name="isLent">By the days, whose clock it shows. The same blessing may be the player's own, or for sale.</param>
    public void Init(UIToolTip? toolTip, BlessingData blessing, Action<BlessingCard>? callback, Action<int, bool>? closeCallback, bool canSelect, int purchaseLevel, bool isLent = false)
    {
        (this.toolTip, this.blessing, this.callback, callbackClose, this.canSelect) = (toolTip, blessing, callback, closeCallback, canSelect);
        skillTitle.Key = blessing.GetNameLoca();
        rarity.ChangeState(rarityStates[(int)blessing.rarity]);
        skillImage.LoadIcon(blessing.GetIcon());
        skillEffects = blessing.skillData?.skillEffectDatas;
        detailText.Load(UpdateDetailText);
        ShowTarget(blessing);
        ShowPrice(blessing, purchaseLevel);
        CountDown(isLent ? ScheduledBlessingsManager.GetScheduler(blessing.internalId) : null);
    }

    public override void OnPointerClick(Vector2 pressPosition)
    {
        base.OnPointerClick(pressPosition);
        callback?.Invoke(this);
        if (canSelect) SelectCard();
    }

    public void OnChooseBlessing()
    {
        if (blessing is not null) callbackClose?.Invoke(blessing.internalId, withAd);
    }

    /// <summary>Explains whom the blessing is for.</summary>
    public void PressIcon()
    {
        if (blessing is null || toolTip is null) return;
        var (name, description, icon) = TargetOf(blessing) switch
        {
            TargetType.SpecificTrait => (Data?.GetTraitName((TraitEnum)blessing.GetIntValue()), Data?.GetTraitDescriptionLoca((TraitEnum)blessing.GetIntValue()), TargetIcon(blessing)),
            TargetType.SpecificClass => (Data?.GetClassName((ClassEnum)blessing.GetIntValue()), Data?.GetClassDesc((ClassEnum)blessing.GetIntValue()), TargetIcon(blessing)),
            TargetType.SpecificUnit => (TargetUnit(blessing)?.nameLoca, "BLESSING_TARGET_UNIT_DESC", null),
            var side => (TargetKey(side), $"BLESSING_TARGET_{side.ToString().ToUpperInvariant()}_DESC", null),
        };
        var at = World.Current.Input.Pointer;
        toolTip.Open(at, at, name, description, icon, false, Rarity.COMMON);
    }

    /// <summary>Gives a card that stands alone a way on, in place of its target.</summary>
    public void EnableGoButton(string loca, Action callback)
    {
        goButton.Label!.Key = loca;
        goButton.Object.IsActive = true;
        footer.IsActive = false;
        goButton.Clicked += callback;
    }

    /// <summary>A sentence of its own, or else what its effects say.</summary>
    public void UpdateDetailText() => detailText.Text.Say(() => TextProvider.Find(blessing?.customDescription ?? "") ?? (EffectTexts() is { Length: > 0 } told ? told : blessing?.GetCustomDescriptionLoca() ?? ""));

    void ShowTarget(BlessingData blessing)
    {
        target.LoadIcon(TargetIcon(blessing));
        var type = TargetOf(blessing);
        var name = type switch
        {
            TargetType.SpecificTrait => Data?.GetTraitName((TraitEnum)blessing.GetIntValue()),
            TargetType.SpecificClass => Data?.GetClassName((ClassEnum)blessing.GetIntValue()),
            TargetType.SpecificUnit => TargetUnit(blessing)?.nameLoca,
            _ => TargetKey(type),
        };
        targetText.Key = name ?? "";
        footer.IsActive = !string.IsNullOrEmpty(name);
    }

    /// <summary>What is for toys of all trades is for the team.</summary>
    static TargetType TargetOf(BlessingData blessing) =>
        blessing.GetTargetType() is var type && type == TargetType.SpecificTrait && ((TraitEnum)blessing.GetIntValue()).HasFlag(GameConstants.UNITS_CLASS_TRAITS) ? TargetType.Self : type;

    static string TargetKey(TargetType type) => $"BLESSING_TARGET_{type.ToString().ToUpperInvariant()}_TITLE";

    static PlayableUnitData? TargetUnit(BlessingData blessing) => Data?.GetPlayableUnitDataList().Values.FirstOrDefault(unit => unit.unitNameReference == blessing.targetUnit);

    static PictureReference? TargetIcon(BlessingData blessing) => TargetOf(blessing) switch
    {
        TargetType.SpecificTrait => Data?.GetTraitIcon((TraitEnum)blessing.GetIntValue()),
        TargetType.SpecificClass => Data?.GetClassIcon((ClassEnum)blessing.GetIntValue()),
        TargetType.SpecificUnit => TargetUnit(blessing)?.Medallion,
        TargetType.Self => new("ui/icon-nav-heroes"),
        TargetType.Ennemies => new("ui/icon-sign-battle"),
        _ => new("ui/icon-nav-guild"),
    };

    void ShowPrice(BlessingData blessing, int purchaseLevel)
    {
        Price = purchaseLevel < 0 ? null : blessing.GetCost(purchaseLevel);
        costTag.IsActive = Price is not null;
        withAd = Price?.CanPay() == false;
        if (Price is not null) cost.Init(Price);
        foreach (var dot in levels.Object.Children.ToArray()) dot.DestroyNow();
        if (purchaseLevel < 0 || blessing.maxLevel < 2) return;
        var size = MathF.Min(Bead, (TextWidth + levels.Spacing) / blessing.maxLevel - levels.Spacing);
        for (var i = 0; i < blessing.maxLevel; i++) levels.Object.Add(Ui.Picture(i < purchaseLevel ? "ui/bead-full" : "ui/bead-empty", size, size));
    }

    void CountDown(ScheduleEvent? lending)
    {
        counting?.Stop();
        scheduler = lending;
        NullCheck.SetActive(timer.Container, scheduler is not null);
        if (scheduler is not null) counting = Repeat(0, 1, RefreshTimer);
    }

    void RefreshTimer()
    {
        timer.CountDown(scheduler, "BLESSING_EXPIRED");
        if (scheduler?.IsFinished() == true) counting?.Stop();
    }
}
