/*
 * Simulates and draws a building of blocks that a toy pulls apart with a rope, and reports what
 * happens through callbacks. Build has to come first, since it creates the world and the vehicle
 * that the rest relies on. A touch only reports a block; AttachBrick throws the hook, Land arms
 * the blocks once it has caught, and OnStepping then pulls. Blocks notice for themselves that they
 * have moved, burnt or fallen, and call back into OnMoved, OnAction or OnBrickCollected. IsQuiet
 * tells when all of that has settled.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>The shelf with the building, the toy on his side of the gap, and the belt below. The rules of the game tell it what to do.</summary>
sealed class BrickField() : Playground(-7.2f, -2.482f, 15.48f, 8.708f)
{
    /// <summary>
    /// The top of the shelf is at 0, so a block whose centre sinks below -1 is in the gap and is
    /// collected at once. One that has merely moved stays for BrickCollectionTime, in seconds.
    /// </summary>
    public const float CatchHeight = -1, BrickCollectionTime = 1;
    const float GapLeft = -2.3f, GapRight = -0.6f, FingerReach = 0.25f, VehicleSize = 0.9f, force = 42, explosionRadius = 1, fireRadius = 1.6f, earthquakeDuration = 1, earthquakePower = 2.5f, RestTime = 0.2f;

    /// <summary>From further up a number would rise behind the title.</summary>
    const float HighestNumber = 3.7f;

    static readonly Vector2 vehicleSpawnPoint = new(-4.2f, VehicleSize / 2), hand = new(0.62f, 0.42f);
    /// <summary>
    /// Each entry is a shift and the wait until the next one. The sideways shifts add up to 0, so a
    /// full round of 0.45 s doesn't carry the building off to one side.
    /// </summary>
    static readonly (Vector2 Shift, float Duration)[] earthquake = [(new(0.05f, 0.05f), 0.05f), (new(-0.02f, -0.01f), 0.2f), (new(-0.05f, 0.03f), 0.15f), (new(0.02f, -0.05f), 0.05f)];

    readonly List<BrickBlock> bricks = [];
    readonly BrickRope rope = new();
    /// <summary>
    /// The blocks that stood lowest when the building was put up. They are also in bricks, so a
    /// block that goes must leave both lists.
    /// </summary>
    List<BrickBlock> groundBricks = [];
    PhysicsBody vehicle = null!;
    float earthquakeTimer, earthquakeTimerHit, knocks, silence, creak, strain, still, vehiclePower;
    int earthquakeHitIdx;
    /// <summary>
    /// pulls holds for the whole try, from AttachBrick to ResetVehicle, even while the hook still
    /// flies or after its block has gone. isFree means that the hooked block has given way in this
    /// try.
    /// </summary>
    bool pulls, isFree;

    public PhysicsWorld World { get; private set; } = null!;
    public BrickTreadmill Treadmill { get; } = new();
    public IReadOnlyList<BrickBlock> Bricks => bricks;

    /// <summary>How far the toy has gone from where he starts.</summary>
    public float VehicleWay => vehicle.Place.X - vehicleSpawnPoint.X;
    public bool IsPulling => pulls && rope.Holds;

    /// <summary>What he pulled on lies on the belt.</summary>
    public bool HasLetGo => pulls && rope.Block is null;

    /// <summary>For a moment nothing has fallen, burnt or trembled, and nothing is about to be collected.</summary>
    public bool IsQuiet => still > RestTime;

    public Action<BrickBlock>? Tapped { get; set; }
    public Action<BrickBlock>? Hooked { get; set; }
    public Action<BrickBlock>? Moved { get; set; }

    /// <summary>Its sign went off, and the block with it.</summary>
    public Action? Spent { get; set; }

    public void Build(BrickBuilding building)
    {
        // A new world for each building leaves the old bodies behind. It must exist before the
        // blocks enter, because Enter adds their bodies to it.
        World = new PhysicsWorld(9.8f);
        World.Stepping += OnStepping;
        var wood = new Surface(0.55f);
        // What stands on a shelf can't fall through its edge: both are thick.
        World.Add(this, default).AddBox(10, 1.5f, wood, new(GapLeft - 5, -0.75f)).AddBox(14, 1.5f, wood, new(GapRight + 7, -0.75f))
            .AddBox(1, 20, wood, new(-6.65f, 5)).AddBox(1, 20, wood, new(8.8f, 5));
        vehicle = World.Add(this, vehicleSpawnPoint, PhysicsKind.Free).AddBox(VehicleSize, VehicleSize, new(0.05f, 0, 2));
        rope.Remove();
        Treadmill.Clear();
        bricks.Clear();
        bricks.AddRange(building.Bricks);
        foreach (var brick in bricks) brick.Enter(this);
        // This needs the bodies that Enter has just made, and at least one block, since Min throws
        // on an empty list. Undersides less than 0.1 above the lowest still count as standing on
        // the ground.
        var ground = bricks.Min(static brick => brick.Body.Place.Y - brick.Size.Y / 2);
        groundBricks = [.. bricks.Where(brick => brick.Body.Place.Y - brick.Size.Y / 2 < ground + 0.1f)];
        (earthquakeTimer, pulls) = (0, false);
    }

    /// <summary>The hook flies; once it has landed the toy pulls, so many times as hard as usual.</summary>
    public void AttachBrick(BrickBlock brick, float power)
    {
        (vehiclePower, pulls, isFree, strain, creak) = (power, true, false, 0, 0);
        // Falling blocks may have pushed him to the wall, where he has no room to pull.
        StandReady();
        rope.Init(brick);
        PlaygroundSounds.Play("minigames/throw", 1.3f);
    }

    public void ResetVehicle()
    {
        pulls = false;
        rope.Remove();
        StandReady();
    }

    /// <summary>
    /// Speed and spin are cleared along with the place, or he would drift on from the last pull.
    /// </summary>
    void StandReady() => (vehicle.Place, vehicle.Speed, vehicle.Degrees, vehicle.Spin) = (vehicleSpawnPoint, default, 0, 0);

    /// <summary>Nothing stands any more.</summary>
    public void Celebrate()
    {
        for (var x = 0; x < 5; x++) Specks.Burst(new(x * 1.1f, 0.4f), 16, 3, 0.08f, 1.1f, 5, new(0, 6), Palette.Gold, SKColors.White, new(0xffff9fd0), new(0xff9fe0ff));
        PlaygroundSounds.Play("interface/star", 1.3f);
    }

    protected override void OnTouched(Vector2 at)
    {
        // Only blocks that haven't moved yet can be hooked. A finger may miss by up to
        // FingerReach, and among several the nearest wins.
        var near = bricks.Where(static brick => brick.CanBeHooked()).Select(brick => (Brick: brick, Distance: Distance(brick, at))).Where(static found => found.Distance < FingerReach).ToList();
        if (near.Count > 0) Tapped?.Invoke(near.MinBy(static found => found.Distance).Brick);
    }

    static float Distance(BrickBlock brick, Vector2 point)
    {
        // The point is turned back into the block's own axes, so a tilted block is measured like
        // an upright one. For a block of 1 by 0.5 and a point 0.7 right and 0.1 up of its centre,
        // 0.2 and -0.15 remain; the negative part counts as 0, and the distance is 0.2.
        var local = Vector2.Abs(Vector2.Transform(point - brick.Body.Place, Matrix3x2.CreateRotation(-float.DegreesToRadians(brick.Body.Degrees))));
        return Vector2.Max(default, local - brick.Size / 2).Length();
    }

    void OnStepping()
    {
        // He is set upright at every physics step, so that the rope can't tip him over.
        vehicle.Degrees = vehicle.Spin = 0;
        // The faster he goes, the weaker he pulls: at power 1 it is 42 standing still and 42 / 2 =
        // 21 at speed 2. This keeps him from shooting off when the block comes loose.
        if (IsPulling) vehicle.Pull(new(-force * vehiclePower / (1 + 0.5f * vehicle.Speed.Length()), 0));
        if (earthquakeTimer <= 0) return;
        earthquakeTimer -= PhysicsWorld.StepTime;
        if ((earthquakeTimerHit -= PhysicsWorld.StepTime) >= 0) return;
        (var shift, earthquakeTimerHit) = earthquake[earthquakeHitIdx];
        earthquakeHitIdx = (earthquakeHitIdx + 1) % earthquake.Length;
        // The blocks are moved directly and not pushed, so their weight makes no difference. The
        // largest shift is 0.05 * 2.5 = 0.125 each way.
        foreach (var brick in groundBricks) brick.Body.Place += shift * earthquakePower;
    }

    protected override void Advance(float seconds)
    {
        World.Advance(seconds);
        (knocks, silence) = (MathF.Max(0, knocks - seconds * 30), silence - seconds);
        if (rope.Advance(seconds, World, vehicle)) Land(rope.Block!);
        if (IsPulling) Strain(rope.Block!, seconds);
        // The loop runs over a copy because a block may take itself and others out of the list,
        // for example in an explosion. One that was removed earlier in the same round is already
        // Collected, and its Advance then sets nothing off.
        foreach (var brick in bricks.ToArray()) brick.Advance(seconds);
        Treadmill.Advance(seconds);
        // Any restless block or a running earthquake starts the count again, so IsQuiet needs more
        // than RestTime without a break.
        still = earthquakeTimer > 0 || bricks.Exists(static brick => brick.IsRestless) ? 0 : still + seconds;
    }

    void Land(BrickBlock brick)
    {
        brick.Hit();
        // Until the first hook lands, blocks may settle without counting as moved. On later tries
        // this changes nothing for blocks already armed, so they go on measuring from their first
        // place.
        foreach (var other in bricks) other.StartDestructionPhase();
        Specks.Burst(brick.Body.Place, 10, 3, 0.06f, 0.35f, 3, new(-1.5f, 0.5f), Palette.Gold, SKColors.White);
        PlaygroundSounds.Play("minigames/click", 0.8f);
        Hooked?.Invoke(brick);
    }

    /// <summary>The rope creaks higher and higher as long as nothing gives. Then, for a moment, everything is silent.</summary>
    void Strain(BrickBlock brick, float seconds)
    {
        if (isFree) return;
        strain += seconds;
        // The block has given way. The creaking ends for this try, and for 0.15 s OnKnock makes no
        // sound either.
        if (brick.Body.Speed.Length() > 1.2f)
        {
            (isFree, silence) = (true, 0.15f);
            return;
        }
        if ((creak -= seconds) > 0) return;
        creak = 0.16f;
        PlaygroundSounds.Play("minigames/scrape", 0.7f + strain * 0.45f, 0.7f);
        Specks.Burst(vehicle.Place + new Vector2(0.3f, -0.4f), 3, 1, 0.13f, 0.4f, -0.5f, new(0.8f, 0.3f), new SKColor(0xb0d9cbef));
    }

    /// <summary>At most eight at a time, the heavy ones deeper.</summary>
    public void OnKnock(BrickBlock brick, float speed)
    {
        if (silence > 0 || knocks > 8) return;
        knocks++;
        if (speed > 2.5f) brick.Hit();
        // Heavy blocks sound lower: a mass of 0.5 gives 1.5 - 0.3 = 1.2. The last value reaches
        // its full 1 at speed 5.
        PlaygroundSounds.Play("battle/hit-wood", Math.Clamp(1.5f - brick.Body.Mass * 0.6f, 0.7f, 1.6f), MathF.Min(1, speed / 5));
        if (speed > 3) Specks.Puff(brick.Body.Place - new Vector2(0, brick.Size.Y / 2), 0.3f, new(0xffe3c9a4));
    }

    public void OnMoved(BrickBlock brick)
    {
        var at = brick.Body.Place;
        Numbers.Add(1, new Vector2(at.X, MathF.Min(at.Y + 0.4f, HighestNumber)), 0.7f, Palette.Gold);
        Moved?.Invoke(brick);
    }

    public void OnBrickCollected(BrickBlock brick)
    {
        // The place is read before RemoveBrick takes the body out of the world.
        var at = brick.Body.Place;
        if (at.Y > CatchHeight)
        {
            Specks.Puff(at, 0.5f, new(0xffe3c9a4));
            PlaygroundSounds.Play("minigames/puff", 1.3f, 0.6f);
        }
        else Splash(at.X);
        RemoveBrick(brick);
        Treadmill.AddBrick(brick);
    }

    /// <summary>What falls into the gap stirs up what lies below.</summary>
    void Splash(float x)
    {
        Specks.Burst(new(x, CatchHeight), 12, 2.4f, 0.11f, 0.6f, 7, new(0, 3.6f), new(0xffe3c9a4), new(0xff8e7bb5), SKColors.White);
        PlaygroundSounds.Play("minigames/thump", 1.2f, 0.7f);
    }

    void RemoveBrick(BrickBlock brick)
    {
        // With the rope gone HasLetGo becomes true, which is how the end of a pull shows.
        if (rope.Block == brick) rope.Remove();
        brick.Body.Remove();
        bricks.Remove(brick);
        groundBricks.Remove(brick);
    }

    /// <summary>A sign does what it shows. Its own block is gone for good.</summary>
    public void OnAction(BrickBlock brick)
    {
        var at = brick.Body.Place;
        // The block goes before its effect starts, so an explosion doesn't find it again. It isn't
        // handed to the treadmill, and Spent reports the loss instead.
        RemoveBrick(brick);
        Spent?.Invoke();
        switch (brick.Action)
        {
            case BrickActionType.Fire: OnFire(at); break;
            case BrickActionType.Earthquake: OnEarthquake(); break;
            default: Explode(at); break;
        }
    }

    void OnFire(Vector2 at)
    {
        // Burning only sets a timer of 1 to 1.5 s. When it runs out, a block that is still in
        // place counts as moved.
        foreach (var other in Near(at, fireRadius)) other.Burn();
        Specks.Burst(at, 40, 5, 0.14f, 0.8f, -3, default, Palette.Gold, new(0xfff2603c), new(0xffff9a3c));
        Shake(4);
        PlaygroundSounds.Play("battle/fire");
    }

    void OnEarthquake()
    {
        // This only starts the clock. OnStepping does the shaking until it has run out.
        earthquakeTimer = earthquakeDuration;
        foreach (var brick in groundBricks) Specks.Puff(brick.Body.Place - new Vector2(0, brick.Size.Y / 2), 0.4f, new(0xffe3c9a4));
        Shake(8);
        PlaygroundSounds.Play("minigames/boom", 0.6f);
    }

    void Explode(Vector2 at)
    {
        // These go straight to the belt, without waiting and without a call to Moved.
        foreach (var other in Near(at, explosionRadius)) other.Collect();
        Freeze(0.05f);
        Shake(8);
        Specks.Burst(at, 50, 8, 0.13f, 0.8f, 6, default, Palette.Gold, new(0xfff2603c), SKColors.White, new(0xff6a5899));
        Specks.Break(at, 16, 8, 0.15f, new(0xffe3b27a), new(0xffd9a066), new(0xff8e63cc));
        PlaygroundSounds.Play("minigames/boom");
    }

    /// <summary>
    /// The result is an array of its own, because Explode takes blocks out of bricks while it goes
    /// through them. Distance is measured between centres.
    /// </summary>
    BrickBlock[] Near(Vector2 at, float radius) => [.. bricks.Where(other => (other.Body.Place - at).Length() < radius)];

    protected override void DrawField(SKCanvas canvas)
    {
        Treadmill.Draw(canvas);
        foreach (var brick in bricks)
        {
            // The building comes up from the floor, row by row.
            var risen = Easing.BackOut.At(Math.Clamp(brick.Age * 4 - brick.Body.Place.Y * 0.5f, 0, 1));
            // A block at height 2 starts to rise at 0.25 s and is complete at 0.5 s. A fresh hit
            // makes it 1.1 times as wide and 0.86 times as high.
            BrickPaint.Block(canvas, brick, brick.Body.Place, brick.Body.Degrees, new Vector2(1 + 0.1f * brick.Squash, 1 - 0.14f * brick.Squash) * risen, brick.Red);
            if (brick.IsBurning) canvas.DrawPicture(flame, brick.Body.Place + new Vector2(0, 0.1f), 0.0045f + 0.0006f * MathF.Sin(brick.Age * 30 + brick.Shade));
        }
        rope.Draw(canvas, vehicle.Place + hand, vehicle.Place);
    }

    static readonly Picture flame = Pictures.Get("minigames/bricks/fire");
}
