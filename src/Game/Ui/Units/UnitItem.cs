/*
 * Drives the unit card after it is built. Init fills the shared parts through InitBase, picks the
 * state, then sets name, shards, badge and level. From then on a config notification for the same
 * unit refreshes power, level, stars and badge, and each enabling checks the badge again.
 */
namespace TinAndThread;

/// <summary>The card of a unit.</summary>
public partial class UnitItem : UIUnit
{
    public enum State { OWNED, AVAILABLE, LOCKED, EMPTY }

    /// <summary>All that can be seen of it.</summary>
    public required SceneObject content;
    public Label? nameText;

    /// <summary>Something can be upgraded: a star or a new toy calls, a level only whispers.</summary>
    public SceneObject? badge, call, whisper;
    public ShardCount? shard;
    public ModifiedStat? lvl;

    /// <summary>By <see cref="State"/>.</summary>
    public MultiStateUI.State[] states = [new(), new(), new(), new()];
    /// <summary>
    /// OnEnabled can come before Init; until this is set there is nothing to judge a badge by.
    /// </summary>
    bool init;

    public bool IsReadyToJoin => config is null && utils?.UnlockAvailable == true;

    public void Init(PlayableUnitConfig? unitConfig, PlayableUnitData? unitData, Action? onClick)
    {
        InitBase(unitConfig, unitData, onClick);
        // The order of the tests matters: a unit that can be unlocked has no config either, and
        // would pass for locked if that were asked first.
        multiState?.ChangeState(states[(int)(utils is null ? State.EMPTY : utils.UnlockAvailable ? State.AVAILABLE : unitConfig is null ? State.LOCKED : State.OWNED)]);
        nameText?.Says(unitData?.nameLoca ?? "");
        if (utils is not null) shard?.Init(unitData?.GetShardIcon(), utils);
        ShowBadge();
        ShowLevel();
        init = true;
    }

    public override void Show(bool fade)
    {
        content.IsActive = true;
        base.Show(fade);
    }

    /// <summary>
    /// Switches off only the content; the card's own object stays active.
    /// </summary>
    public void Hide() => content.IsActive = false;

    public void RemoveBadge()
    {
        badge?.Destroy();
        // Cleared so that ShowBadge stops touching the destroyed object.
        badge = null;
    }

    protected override void OnCreated() => this.Hears<UnitConfigUpdateNotification>([Notification.Type.UNIT_CONFIG_UPDATE], OnUnitChanged);

    protected override void OnEnabled()
    {
        if (init) ShowBadge();
    }

    void OnUnitChanged(UnitConfigUpdateNotification changed)
    {
        // Only a card with a config follows changes; the new values are read from that config, not
        // from the message.
        if (changed.unitId != data?.internalId || config is null) return;
        ShowPower();
        ShowLevel();
        stars?.SetStarLevel(config.star);
        // Made anew before ShowBadge, which asks it for upgrades.
        utils = new UnitItemUtils(data, config);
        ShowBadge();
    }

    void ShowBadge()
    {
        if (badge is null) return;
        var calls = utils?.UpgradeAvailable == true;
        // An upgrade is enough by itself. Otherwise the level must be the unit's own, not a linked
        // one, and the resources must suffice.
        badge.IsActive = calls || config is { IsLinkedLvl: false } unit && unit.CanIncreaseLevelWithCurrentResources();
        call?.IsActive = calls;
        whisper?.IsActive = !calls;
    }

    void ShowLevel()
    {
        if (lvl is null) return;
        if (config is not null) lvl.SetState(LevelState);
        lvl.Text = config is null ? "" : TextProvider.GetText("UNIT_LIST_LEVEL") + config.GetLevel();
    }
}
