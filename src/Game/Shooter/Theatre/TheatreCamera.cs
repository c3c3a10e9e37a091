using System.Numerics;
using BattleLib;
using SkiaSharp;

namespace TinAndThread;

/// <summary>Follows a level in the way of its view, shakes, and looks closely where somebody falls.</summary>
public sealed class TheatreCamera(ShooterLevelManager level)
{
    const float NearestZoom = 12, WidestZoom = 40, Loose = 0.8f, KillCamDuration = 1, KillCamRest = 5, CamRotationSpeed = 6;

    /// <summary>Foes so near to a toy are kept in the picture: no farther to the left of its middle than that.</summary>
    const float Near = 2.2f, Aside = 3.6f;

    /// <summary>Of the picture's width and height: where the feet of the led toy may be, between the task and the cards.</summary>
    const float Edge = 0.1f, Upper = 0.25f, Lower = 0.78f;

    Vector2 watched;
    bool isGliding;
    float angle, shownAngle, shownView, shaking, strength, killView;
    Vector3 killAt;
    ShooterEye? eye;

    /// <summary>From the airship: degrees from the lower to the upper edge.</summary>
    public float Zoom { get; set => field = Math.Clamp(value, NearestZoom, WidestZoom); } = WidestZoom;

    /// <summary>Behind an edge: how far the view is drawn aside to aim, in units.</summary>
    public float Pan { get; set; }

    /// <summary>By how many pixels the picture is shaken now.</summary>
    public Vector2 Shift => shaking <= 0 ? default : new Vector2(MathF.Round(MathF.Sin(shaking * 90) * Shaken), MathF.Round(MathF.Cos(shaking * 71) * Shaken));

    float Shaken => Math.Min(20, strength * shaking * 60 * World.Current.Screen.Height / 720);

    public void Begin()
    {
        watched = Middle();
        angle = level.Structure.isCamAngleRandom ? RandomHelper.GetNext(360) : level.Structure.camInitialAngle;
    }

    public void Step(float time)
    {
        Follow(time);
        killView -= time;
        shaking = Math.Max(0, shaking - time);
    }

    public void Shake(float strength, float time) => (this.strength, shaking) = (strength, time);

    /// <summary>From behind an edge the last foe is seen falling from near by, then the squad that cheers; while all goes by itself, others too, but not one after the other.</summary>
    public void KillCam(ShooterCharacter enemy, bool isLast)
    {
        if (level.Map.view != ShooterMapData.View.Shelter || !isLast && (!level.Control.IsAuto || killView > -KillCamRest)) return;
        (killView, killAt) = (KillCamDuration, new Vector3(enemy.At.X, 0, enemy.At.Y));
    }

    /// <summary>Where it is seen from now; the same one while nothing has moved.</summary>
    public ShooterEye Look()
    {
        var screen = World.Current.Screen;
        var at = new Vector3(watched.X, 0, watched.Y);
        var (from, to, view) = level.Map.view switch
        {
            ShooterMapData.View.Shelter when level.IsWon => (new Vector3(0, 2.9f, -10.4f), new Vector3(0, 0.9f, 4), 37),
            ShooterMapData.View.Shelter => (new Vector3(1.2f, 1.72f, -4), new Vector3(1.8f, 0.82f, 6), 32),
            ShooterMapData.View.Gunship => (Vector3.Transform(new Vector3(5.6f, 13.6f, -13.2f), Matrix4x4.CreateRotationY(angle * MathF.PI / 180)), new Vector3(0, 0.4f, 0), Zoom),
            _ => (new Vector3(7, 7.5f, -10), new Vector3(0.9f, 0.35f, 3.2f), 27.5f),
        };
        if (killView > 0) (at, from, to) = (killAt, new Vector3(0.9f, 1.5f, -4.6f), new Vector3(0, 0.55f, 0));
        var size = new SKSize(screen.Width, screen.Height);
        if (eye is not null && eye.At == at + from && eye.Screen == size && view == shownView && angle == shownAngle) return eye;
        (shownView, shownAngle) = (view, angle);
        return eye = new ShooterEye(at + from, at + to, view, size);
    }

    /// <summary>It rests until the fight has moved on, then it glides there.</summary>
    void Follow(float time)
    {
        if (level is { Gunship: { } ship, IsWon: false })
        {
            watched = ship.Target;
            // It flies slowly round the place of action.
            if (level.CurrentState == ShooterLevelManager.GameState.Wave) angle += CamRotationSpeed * time;
            return;
        }
        var (isShelter, wanted) = (level.Map.view == ShooterMapData.View.Shelter, Middle());
        var far = Vector2.Distance(wanted, watched);
        if (far > (isShelter ? 0.02f : Loose)) isGliding = true;
        if (!isGliding) return;
        watched += (wanted - watched) * (1 - MathF.Exp(-time * (isShelter ? 6 : 2.4f)));
        isGliding = far > 0.01f;
    }

    /// <summary>The middle of the living toys, and a third of the way towards the one that is led; further aside where somebody is attacked from there.</summary>
    Vector2 Middle()
    {
        if (level.Map.view == ShooterMapData.View.Shelter) return level.IsWon ? level.Map.Middle : level.Leader is { IsDead: false } one ? one.At + new Vector2(Pan, 0) : watched;
        var (sum, count) = (default(Vector2), 0);
        foreach (var toy in level.Players)
            if (!toy.IsDead) (sum, count) = (sum + toy.At, count + 1);
        if (count == 0) return watched;
        var led = level.Leader is { IsDead: false } leader ? leader.At : sum / count;
        var middle = Vector2.Lerp(sum / count, led, 1 / 3f);
        foreach (var foe in level.CharactersOf(GroundLayers.Enemy))
            if (!foe.IsThing && foe.At.X < middle.X - Aside && level.Players.Exists(toy => !toy.IsDead && toy.DistanceTo(foe) < Near)) middle.X = foe.At.X + Aside;
        return Keeping(led, middle);
    }

    /// <summary>However far the led toy goes from the others, it stays in the picture.</summary>
    Vector2 Keeping(Vector2 led, Vector2 middle)
    {
        if (eye is null) return middle;
        // The floor looks the same from everywhere, so the last view tells where the toy would be seen.
        var there = led - middle + watched;
        var place = eye.Project(new Vector3(there.X, 0, there.Y));
        var (wide, high) = (eye.Screen.Width, eye.Screen.Height);
        var kept = new SKPoint(Math.Clamp(place.X, Edge * wide, (1 - Edge) * wide), Math.Clamp(place.Y, Upper * high, Lower * high));
        return kept == place || eye.Floor(kept) is not { } floor ? middle : led + watched - new Vector2(floor.X, floor.Z);
    }
}
