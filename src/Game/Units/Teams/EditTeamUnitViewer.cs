using System.Numerics;

namespace TinAndThread;

/// <summary>A toy of a team, alive. A tap takes it out; it can be pulled to another place.</summary>
public sealed class EditTeamUnitViewer : UiBehaviour
{
    const float Width = 200, Height = 380, GlideTime = 0.28f, LiftedSize = 1.08f;

    public required UnitViewerImage unitViewer;
    readonly StackLayout boostContainer = Ui.Column(4).Aligned(Align.Centre).At(Align.Bottom, 0, 6);
    SceneObject? family;
    float size;
    Tween? glide;

    public required PlayableUnitConfig Unit { get; init; }

    /// <summary>Where its feet are, in the measure of its team.</summary>
    public Vector2 Feet => Rect.Position;

    /// <summary>Told while a finger pulls it, and when it lets go.</summary>
    public event Action<EditTeamUnitViewer>? Pulled, Dropped;

    /// <param name="trigger">What it does when it comes.</param>
    public static EditTeamUnitViewer Make(PlayableUnitConfig unit, Action<PlayableUnitConfig> clicked, string trigger)
    {
        var view = UnitViewerImage.Make(Width, Height, () => clicked(unit));
        view.Init(unit.unitData!, unit, unit.unitData!.teamViewerScaleModifier, trigger: trigger);
        var drag = view.With(new DragArea());
        var viewer = view.At(Align.Bottom).With(new EditTeamUnitViewer { unitViewer = view, Unit = unit });
        view.Object.Add(viewer.boostContainer.Object);
        drag.Began += viewer.Lift;
        drag.Dragged += viewer.Follow;
        drag.Dropped += viewer.Drop;
        return viewer;
    }

    /// <summary>A newcomer is there at once; others walk.</summary>
    public void StandAt(Vector2 place, float size)
    {
        var isNew = this.size == 0;
        this.size = size;
        glide?.Kill();
        if (isNew)
        {
            (Rect.Position, Rect.Scale) = (place, new Vector2(size));
            return;
        }
        var (from, scale) = (Rect.Position, Rect.ScaleX);
        glide = Tween.Value(0, 1, GlideTime, way => (Rect.Position, Rect.Scale) = (Vector2.Lerp(from, place, way), new Vector2(float.Lerp(scale, size, way)))).Of(Object);
    }

    public void ShowBoosts(Dictionary<string, BoostData> boosts)
    {
        foreach (var (key, boost) in boosts)
        {
            var line = EditTeamBoostUnit.Make();
            line.SetText(key, boost);
            boostContainer.Object.Add(line.Object);
        }
    }

    /// <summary>How many skills its trade shares; a tap tells them.</summary>
    public void ShowFamily(SkillData[] skills)
    {
        family?.Destroy();
        family = null;
        if (skills.Length == 0) return;
        var (trade, label) = (LoadedImage.Icon(40, 40), EditTeamBoostUnit.Make());
        trade.LoadIcon(GameDataManager.Current?.GetTraitIcon(Unit.unitData!.traitMask));
        label.SetText("UNIT_DETAIL_SYNERGY_TEXT", $"{skills.Length}");
        family = Ui.Touchable(() => PopupManager.OpenPopup(new PopupSkillList.NavigationData(skills)), Ui.Row(4, trade, label));
        boostContainer.Object.Add(family);
    }

    /// <summary>Hangs on a finger that pulls it from somewhere else.</summary>
    public void ComeTo(Finger finger)
    {
        Lift(finger);
        Rect.WorldPosition = finger.Position;
        Rect.Position += new Vector2(0, Height * size / 2);
    }

    void Lift(Finger finger)
    {
        glide?.Kill();
        Rect.Scale = new Vector2(size * LiftedSize);
        Object.Index = int.MaxValue;
    }

    public void Follow(Finger finger)
    {
        if (Rect.Parent is { } parent) Rect.Position += parent.ToLocal(finger.Position) - parent.ToLocal(finger.Position - finger.Delta);
        Pulled?.Invoke(this);
    }

    public void Drop(Finger finger) => Dropped?.Invoke(this);
}
