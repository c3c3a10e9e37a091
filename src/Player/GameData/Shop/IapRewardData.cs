namespace TinAndThread;

/// <summary>What a number of purchases earns on top.</summary>
public sealed class IapRewardData : RegistryDataObject
{
    public enum IapTriggerRule { IAP_DROP_RULE_ANY, IAP_DROP_RULE_ANY_PURCHASE_COUNT, IAP_DROP_RULE_ANY_IN_LIST_PURCHASE_COUNT }

    public enum IapTriggerDuration { IAP_DROP_DURATION_FOREVER, IAP_DROP_DURATION_EVENT_GROUP }

    public sealed class RuleCompletion
    {
        public IapTriggerRule rule;
        public List<int> parameters = [];
    }

    /// <summary>The time over which purchases count.</summary>
    public sealed class RuleDuration
    {
        public IapTriggerDuration duration = IapTriggerDuration.IAP_DROP_DURATION_EVENT_GROUP;
        public List<int> parameters = [];
    }

    public sealed class InboxNotification
    {
        public string title = "";
        public string content = "";
    }

    public List<RuleCompletion> ruleCompletion = [];
    public RuleDuration? ruleDuration;
    public List<Loot> loots = [];
    public InboxNotification? notification;
    public List<GlobalUnlockCondition> unlockConditions = [];

    /// <summary>A reward to collect first; -1 is none.</summary>
    public int previousTriggerId = -1;
    public ComponentReference? button;
    public PopupIapRewardReference? popupReference;
    public PlayableUnitData? shownUnit;
    public string popupTitleLoca = "";
    public string popupDescriptionLoca = "";

    /// <summary>The shop that the popup leads to, and where it opens.</summary>
    public int menuShopId;
    public MenuShopData.ForceSection section = new();

    public bool IsUnlocked() => unlockConditions.TrueForAll(condition => !condition.ConditionIsLocked());
    public ComponentReference? GetButton() => button;
    public PopupIapRewardReference? GetPopupAssetReference() => popupReference;
    public string GetDescriptionLoca() => popupDescriptionLoca;
    public string GetTitleLoca() => popupTitleLoca;
    public PlayableUnitData? GetShownUnit() => shownUnit;
    public int GetMenuShopId() => menuShopId;
    public MenuShopData.ForceSection GetSection() => section;
    public int GetPreviousTriggerId() => previousTriggerId;

    protected override void OnLoaded() => TextKeys.Complete(this, ref popupTitleLoca, ref popupDescriptionLoca);
}
