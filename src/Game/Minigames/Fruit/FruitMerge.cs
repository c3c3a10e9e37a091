/*
 * Gives a fruit in a FruitDropper its body, its picture and its merging. Once created it joins the
 * bowl's physics, and each frame the object follows the body. When two of a kind touch, both leave
 * and the dropper puts the larger one between them.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>A fruit in a bowl. Two that become the same make it where they touch.</summary>
public sealed class FruitMerge : Renderer
{
    static readonly Surface skin = new(0.25f, 0.12f);

    readonly FruitKind kind;
    readonly Template? mergedFruitPrefab;
    FruitDropper dropper = null!;
    PhysicsBody body = null!;
    bool hasMerged;

    internal FruitMerge(FruitKind kind, Template? mergedFruitPrefab) => (this.kind, this.mergedFruitPrefab) = (kind, mergedFruitPrefab);

    public FruitType Type => kind.Type;

    /// <summary>Plays when it has merged with another one.</summary>
    public FeedbackPlayer? externalMergeFeedback;

    protected override void OnCreated()
    {
        dropper = Object.GetInParents<FruitDropper>() ?? throw new InvalidOperationException($"{this} lies in no bowl.");
        externalMergeFeedback ??= dropper.Get<FeedbackPlayer>();
        // The body starts where the object stands, so the place must be set before the object is
        // added, as Put does.
        body = dropper.Bowl.Add(this, Transform.Position, PhysicsKind.Free).AddCircle(kind.Radius, skin);
        body.Touched += (other, _) =>
        {
            if (other.Owner is FruitMerge twin) OnTouched(twin);
        };
    }

    void OnTouched(FruitMerge twin)
    {
        // The flags let a fruit merge only once, even if both report the touch or a third one
        // touches too. Sharing the template of the larger fruit is what makes two the same kind.
        if (hasMerged || twin.hasMerged || mergedFruitPrefab is null || twin.mergedFruitPrefab != mergedFruitPrefab) return;
        var middle = (body.Place + twin.body.Place) / 2;
        Leave();
        twin.Leave();
        dropper.Put(mergedFruitPrefab, middle);
        externalMergeFeedback?.Play();
    }

    void Leave()
    {
        hasMerged = true;
        body.Remove();
        Object.Destroy();
    }

    protected override void OnFrame() => Transform.Position = body.Place;

    protected override void OnDestroyed() => body.Remove();

    public override void Draw(SKCanvas canvas) => canvas.DrawPicture(kind.Drawn("happy"), default, kind.Scale, body.Degrees);
}
