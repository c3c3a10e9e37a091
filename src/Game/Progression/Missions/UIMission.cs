/*
 * Builds and fills one row of MissionPanel, which reuses it for other missions. Init hands over to
 * the base class, which stores the mission and calls SetClaimedVisuals or CollectRefresh; the
 * latter first takes the state from the base and then narrows it by list, destination and
 * obstacle. The state picks the button's look and click: collecting goes through the panel,
 * leading there through MissionWay or MissionWebsite, and a locked click explains or offers.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>A paper row: what is to do, how far it is, what it gives, and a button that collects or leads there.</summary>
public sealed class UIMission : UIMissionBase
{
    /// <summary>
    /// MissionPanel reckons slides with it: with its gap of 20, a row that moves up two places
    /// starts 2 * 138 = 276 lower.
    /// </summary>
    public const float Height = 118;
    /// <summary>
    /// Further rewards of a step aren't shown, and their particles aren't sent.
    /// </summary>
    const int MostLoots = 3;

    static readonly SKColor done = new(0xffb9aacb);

    public required Label missionDescription;
    public required LoadedImage icon;
    public required UIProgressBar progress;

    /// <summary>Something to collect, or the mission that the player was sent to.</summary>
    public required SceneObject mark, highlight;
    public required Image background;

    public required Button face;

    /// <summary>Why the way is closed.</summary>
    string notification = "";

    public static UIMission Row(MissionPanel panel)
    {
        Label description = Ui.Text("", Style.Paper).Shrinks();
        var (icon, progress) = (LoadedImage.Icon(72, 72), UIProgressBar.Row());
        List<MultiStateReward> loots = [.. Enumerable.Range(0, MostLoots).Select(_ => MultiStateReward.Tile(80))];
        var face = Ui.Button("COLLECT", Look.Reward, height: 78).Width(200);
        var mark = Ui.Layers(Ui.Colour(Palette.Orange).Width(14).Along(Align.Left)).Fill((3, 3, 3, 11)).Clipped(24);
        var highlight = Ui.Piece(Kit.FocusRing).Fill(-8);
        var row = Ui.Piece(Kit.Card, mark, highlight, Ui.Row(24,
            icon, Ui.Column(6, description, progress).Wide(), Ui.Row(10, [.. loots.Select(loot => loot.Object)]), face).Pad(34, 4, 26, 12)).Height(Height);
        var mission = row.With(new UIMission
        {
            missionPanel = panel, face = face, uiLoots = loots, button = face.With(new MultiStateButton { button = face }), missionDescription = description, icon = icon,
            progress = progress, mark = mark, highlight = highlight, background = row,
        });
        // In the order of State, which is the index. They are set after the row exists, because
        // the clicks are bound to it.
        mission.states =
        [
            State("MISSION_GO", Look.Second, mission.Go), State("COLLECT", Look.Reward, mission.Collect),
            State("MISSION_GO", Look.Resting, mission.LockedClick), State("MISSION_UNLOCK", Look.Way, mission.LockedClick), new() { changes = () => face.Object.IsActive = false }, new() { changes = () => face.Object.IsActive = false },
        ];
        return mission;

        MultiStateButton.ButtonState State(string text, ButtonLook look, Action clicked) => new()
        {
            changes = () =>
            {
                // Needed because the hidden and claimed states switch the button off, and the row
                // is used again.
                face.Object.IsActive = true;
                (face.Label!.Key, face.Look) = (text, look);
            },
            onClick = clicked,
        };
    }

    void Go()
    {
        // Rows may have moved under a player who is collecting fast; such a tap must not lead
        // away. OnFrame shows the button resting for as long.
        if (Panel.Finger.IsOn(face)) return;
        if (Mission!.goType == MissionGoScreenType.WEBSITE) MissionWebsite.Visit(Mission, CollectRefresh);
        else MissionWay.Go(Mission);
    }

    protected override void OnFrame()
    {
        var look = Panel.Finger.IsOn(face) ? Look.Resting : Look.Second;
        // Only an open way changes its look here, as other states have their own. The comparison
        // spares setting it each frame.
        if (MissionState == State.GO && face.Look != look) face.Look = look;
    }

    public override void Init(UIMissionInfo info)
    {
        // Comes first, since it sets the mission and the final state that the mark below depends
        // on.
        base.Init(info);
        missionDescription.Say(() => info.mission.GetDescriptionText(info.step));
        icon.LoadIcon(info.mission.Icon);
        (mark.IsActive, highlight.IsActive) = (MissionState == State.COLLECT, info.isHighlighted);
        // White is set explicitly, because the row may have shown a claimed mission before.
        background.Colour = info.claimed ? done : SKColors.White;
    }

    public override void SetClaimedVisuals()
    {
        base.SetClaimedVisuals();
        // A full bar whatever the goal was; the text then takes the place of the numbers.
        progress.Refresh(0, 1, 1);
        progress.ForceText(TextProvider.GetText("MISSION_COMPLETED"), fillActive: true);
    }

    public override void CollectRefresh()
    {
        // Gives LOCKED, COLLECT or GO and sets the rewards to match. The changes of state below
        // touch only the button, so the rewards keep that look.
        base.CollectRefresh();
        var goal = Mission!.GetVisualGoal(Step!);
        // A completed step shows its goal as the value, so the bar is exactly full.
        progress.Refresh(0, IsCompleted ? goal : Mission.GetVisualValue(StatusManager, MissionListId, Step!.goal), goal);
        // A locked list with an offer leads to the shop; a list that is locked without one, or
        // isn't running, stays LOCKED with this text. Otherwise only GO is narrowed further, and
        // NOTHING is tested before FindObstacle, which would call it not open yet.
        if (!collectAllowed)
        {
            notification = TextProvider.GetText("MISSIONS_DISABLED_NOTIFICATION");
            if (!List.IsUnlocked() && List.shopUnlockShortcut is not null) ChangeState(State.GOLOCKED);
        }
        else if (MissionState == State.GO && Mission.goType == MissionGoScreenType.NOTHING) ChangeState(State.HIDDEN);
        else if (MissionState == State.GO && MissionWay.FindObstacle(Mission) is { } obstacle)
        {
            notification = obstacle;
            ChangeState(State.LOCKED);
        }
    }

    /// <summary>The offer that opens the list, else why nothing can be done.</summary>
    public void LockedClick()
    {
        // GOLOCKED is set only when the list has an offer, so it isn't null here.
        if (MissionState == State.GOLOCKED) MenuMissions.OpenShopShortcut(List.shopUnlockShortcut!);
        else PopupManager.NotifyUser(notification);
    }

    MissionPanel Panel => (MissionPanel)missionPanel;
    /// <summary>
    /// Looked up by the id that Init stores, so it can't be used on a row before that.
    /// </summary>
    MissionListData List => GameDataManager.Current!.GetMissionListDataList()[MissionListId];
}
