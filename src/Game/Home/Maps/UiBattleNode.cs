using System.Numerics;

namespace TinAndThread;

public enum UiBattleNodeState { LOCKED, ONGOING, UNLOCKED, COMPLETE }

/// <summary>How a battle looks on its map.</summary>
public abstract class UiBattleNode : Component
{
    const float JumpTime = 0.45f, HopHeight = 14, HopTime = 0.3f, HopReach = 1300;

    public required NodeHalo halo;
    BattleData? battle;
    FeaturedReward? notableReward;

    /// <summary>Where the feet of the player's toy stand, from the middle of the node.</summary>
    public abstract Vector2 Crown { get; }

    public UiBattleNodeState State { get; private set; }
    static BattleHistoryManager History => UserInfo.Get()!.GetBattleHistoryManager();

    public virtual void Init(BattleData battle)
    {
        this.battle = battle;
        if ((notableReward = DisplayNotableReward(battle)) is not null) Object.Add(notableReward.Object);
    }

    protected virtual FeaturedReward? DisplayNotableReward(BattleData battle) => FeaturedReward.Of(battle);

    protected override void OnEnabled()
    {
        this.Hears([Notification.Type.DAILY_REMAINING_BATTLE], OnDailyRemainingUpdate);
        OnDailyRemainingUpdate();
    }

    /// <summary>Battles of the mirror can be won only so often a day.</summary>
    void OnDailyRemainingUpdate()
    {
        if (battle is not null && notableReward is { IsLasting: true }) notableReward.RefreshTimer(!History.CanStart(battle));
    }

    /// <summary>Shows what the player's history says of the battle.</summary>
    public void UpdateState(bool isSelected)
    {
        if (battle is null) return;
        var state = StateOf(battle);
        State = isSelected ? UiBattleNodeState.ONGOING : state;
        Show(state);
        halo.Set(isSelected, isNext: state == UiBattleNodeState.UNLOCKED);
        // The player's own toy stands before it on a chosen battle, and the card tells of it.
        NullCheck.SetActive(notableReward, notableReward is { IsLasting: true } || !isSelected && state != UiBattleNodeState.COMPLETE);
        OnDailyRemainingUpdate();
    }

    /// <summary>Where battles begin again after the last one, those still to come in this round are closed.</summary>
    static UiBattleNodeState StateOf(BattleData battle)
    {
        if (!History.IsBattleFinished(battle)) return History.IsUnlocked(battle) ? UiBattleNodeState.UNLOCKED : UiBattleNodeState.LOCKED;
        if (GameDataManager.Current?.GetRegistryGameModeConfig().GetGameModeConfigData(battle.mode)?.loopForInfiniteLevels != true) return UiBattleNodeState.COMPLETE;
        var progress = History.GetBattleProgress<BattleProgress>(battle.mode);
        var isOpen = progress?.battleWithLessVictoryThanPrevious == battle || progress?.battleWithLessVictoryThanPreviousCount < History.GetBattleHistorySummary(battle)?.count;
        return isOpen ? UiBattleNodeState.COMPLETE : UiBattleNodeState.LOCKED;
    }

    /// <summary>As it was before the win, until the win is shown.</summary>
    public void SetStateLockedForBeatenAnim() => Show(UiBattleNodeState.UNLOCKED);

    public void SetStateLocked()
    {
        Show(UiBattleNodeState.LOCKED);
        halo.Set(isSelected: false, isNext: false);
    }

    /// <summary>Jumps into its new look.</summary>
    public void PlayChange(bool isSelected)
    {
        UpdateState(isSelected);
        Tween.Value(1.35f, 1, JumpTime, size => Transform.Scale = new Vector2(size)).Ease(Easing.BackOut).Of(Object);
    }

    /// <summary>Shows the win, with stars that fly about.</summary>
    public virtual void PlayBeatenAnimation()
    {
        PlayChange(isSelected: false);
        StarBurst.Template.Place(Object);
    }

    /// <summary>A blow so far away throws it up a little, the later the farther.</summary>
    public void Hop(float distance, float strength)
    {
        var height = HopHeight * strength * (1 - distance / HopReach);
        if (height < 2 || Ui.ReducesMotion) return;
        var rect = (RectTransform)Transform;
        Tween.Start(HopTime, done => rect.Shift = new Vector2(0, -height * MathF.Sin(MathF.PI * done))).Delay(distance / HopReach * HopTime).Of(Object).Finally(() => rect.Shift = default);
    }

    protected int Stars => battle is null ? 0 : History.GetBattleHistorySummary(battle)?.star ?? 0;

    protected abstract void Show(UiBattleNodeState state);

    /// <summary>Grows and shrinks round its middle.</summary>
    protected static Button Place(Vector2 place, float reach, Action tapped, params ReadOnlySpan<SceneObject?> parts) => Place(place, new Vector2(reach), tapped, parts);

    protected static Button Place(Vector2 place, Vector2 reach, Action tapped, params ReadOnlySpan<SceneObject?> parts)
    {
        var button = Ui.Touchable(tapped, parts).Size(reach.X, reach.Y).At(Align.TopLeft);
        (button.Rect.Pivot, button.Rect.Position) = (new Vector2(0.5f), place);
        return button;
    }

    /// <summary>A picture of the nodes, drawn round the middle of its button.</summary>
    protected static void Draw(Image image, string name, float scale)
    {
        var middle = new Vector2(80, 110);
        var picture = Pictures.Get($"maps/node-{name}");
        var box = picture.ViewBox;
        image.Picture = picture;
        image.Size(box.Width * scale, box.Height * scale).At(Align.Centre, (box.MidX - middle.X) * scale, (box.MidY - middle.Y) * scale);
    }
}
