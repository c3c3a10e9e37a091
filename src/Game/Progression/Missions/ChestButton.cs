namespace TinAndThread;

public enum ChestVisualState { Locked, Ready, Opening, Opened, Hidden }

/// <summary>A chest over the gauge, with the amount that opens it. Until then it tells what lies in it.</summary>
public sealed partial class ChestButton : UiBehaviour, IAutoCollectable, IToolTipHandler
{
    MissionChestStep? chestData;
    int chestIndex = -1;
    string kind = "rare";
    ChestVisualState state = ChestVisualState.Hidden;
    Action? callback;

    public bool CanCollect => state == ChestVisualState.Ready;
    public int Id => chestIndex;
    public bool ShowResultScreen => false;
    public bool ObjectActive => Object.IsActive;
    public int GetCurrencyValueNeeded() => chestData?.currencyValueNeeded ?? 0;
    public ChestVisualState GetState() => state;

    public PictureReference Icon => new($"world/chest-{kind}-closed");
    public Picture? IconSprite => null;
    public string NameKey => TextProvider.GetText("MISSION_CHEST", $"{GetCurrencyValueNeeded()}");
    public string DescKey => string.Join("<br>", (chestData?.stepRewards ?? []).Select(reward => reward.lootData).OfType<SimpleLootData>()
        .Select(loot => $"{TextProvider.BigNumbers(loot.quantity)} × {TextProvider.GetText(loot.itemData.nameLoca)}"));
    public Camera? RefCamera => null;
    public Transform IconTransform => Transform;
    public bool ToolTipCondition => state == ChestVisualState.Locked;
    public UIToolTip? ToolTip => MenuManager.GetInstance()?.RewardDetail;
    public bool HasOutline => false;
    public Rarity Rarity => Rarity.COMMON;

    public void Init(MissionChestStep chestData, ChestVisualState visualState, int chestIndex, Action collect)
    {
        (this.chestData, this.chestIndex, callback) = (chestData, chestIndex, collect);
        chestValue.Text = $"{chestData.currencyValueNeeded}";
        SetState(visualState);
    }

    public void SetState(ChestVisualState state)
    {
        this.state = state;
        Show();
    }

    public void OnClick()
    {
        if (CanCollect) callback?.Invoke();
        else Get<ToolTipOpener>()!.Open(World.Current.Input.Pointer);
    }
}
