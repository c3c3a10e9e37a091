using System.Numerics;

namespace TinAndThread;

/// <summary>Builds the stage of an adventure: a painted room, things with names, toys, and short scenes. Places are those of the room.</summary>
sealed class AdventureStage
{
    const float SnoreTime = 2.7f;

    readonly Room room;
    readonly StageAir air = new();
    readonly StageExtras extras = new();

    AdventureStage(string picture)
    {
        var wall = Ui.Picture($"minigames/scenes/{picture}", Canvas.ReferenceSize.X, Canvas.ReferenceSize.Y).At(Align.TopLeft);
        wall.TakesFingers = true;
        wall.Object.Add(extras);
        room = Room.Whole(Canvas.ReferenceSize, wall);
    }

    public static SceneObject Make(string picture, Action<AdventureStage> build)
    {
        var stage = new AdventureStage(picture);
        build(stage);
        stage.room.Object.Add(Ui.Make(stage.air, []).Fill().Object);
        stage.room.Object.Add(Ui.Make(new StageFrame(), []).Fill().Object);
        return Ui.Screen("Default", stage.room).Object;
    }

    /// <summary>Its middle lies at x, y.</summary>
    public Image Prop(string name, string picture, float x, float y, float width, float degrees = 0)
    {
        var drawing = Pictures.Get($"minigames/scenes/{picture}");
        var prop = Put(name, Ui.Picture(drawing.Id, width, width * drawing.Size.Height / drawing.Size.Width), x, y);
        prop.Rect.Rotation = degrees;
        extras.Add(prop);
        return prop;
    }

    /// <summary>The feet stand at x, y.</summary>
    public FigureView Toy(string name, string look, float x, float y, float height, bool facesLeft = false)
    {
        var toy = Put(name, Ui.Figure(look, height, height), x, y - height / 2);
        toy.Figure.FacesLeft = facesLeft;
        extras.Add(toy);
        return toy;
    }

    /// <summary>What somebody says; hidden until a scene shows it.</summary>
    public Image Words(string key, float x, float y, float width = 360)
    {
        var words = Put(key, Ui.Piece(Kit.Card, Ui.Text(key, Style.Paper.Sized(34)).Aligned(Align.Centre).Shrinks(20).In((30, 12, 30, 18))).Size(width, 84), x, y);
        words.Object.IsActive = false;
        return words;
    }

    /// <summary>What somebody wishes for; the dots lead down to the left.</summary>
    public Image Wish(string name, string picture, float x, float y)
    {
        var cloud = Prop(name, "thought", x, y, 210);
        var wish = Pictures.Get($"minigames/scenes/{picture}");
        var size = 96 / MathF.Max(wish.Size.Width, wish.Size.Height);
        cloud.Object.Add(Ui.Picture(wish.Id, wish.Size.Width * size, wish.Size.Height * size).At(Align.Centre, 4, -16).Object);
        Tween.Start(2.4f, t => cloud.Rect.Shift = new Vector2(0, 8 * MathF.Sin(t * MathF.Tau))).Ease(Easing.Linear).Loop().Of(cloud.Object);
        return cloud;
    }

    /// <summary>Somebody sleeps there.</summary>
    public void Snore(float x, float y)
    {
        for (var i = 0; i < 3; i++)
        {
            var letter = Put($"snore-{i}", Ui.Text("Z", Style.Reward.Sized(64) with { Colour = new(0xffc9e2ff) }).Aligned(Align.Centre).Size(80, 80), x, y);
            letter.Group().Opacity = 0;
            Tween.Start(SnoreTime, t =>
            {
                letter.Group().Opacity = MathF.Min(1, 3 * MathF.Min(t, 1 - t));
                (letter.Rect.Shift, letter.Rect.Scale) = (new Vector2(-110 * t + 12 * MathF.Sin(t * 9), -190 * t), new Vector2(1.1f - 0.5f * t));
            }).Ease(Easing.Linear).Loop().Delay(i * SnoreTime / 3).Of(letter.Object);
        }
    }

    /// <summary>It breathes.</summary>
    public void Breathe(UiBehaviour thing, float strength = 0.012f) =>
        Tween.Start(3.2f, t => thing.Rect.Shift = new Vector2(0, -thing.Rect.Height * strength * (0.5f - 0.5f * MathF.Cos(t * MathF.Tau)))).Ease(Easing.Linear).Loop().Of(thing.Object);

    /// <summary>The right thing has found its place.</summary>
    public void Sparkle(float x, float y) => air.Sparkle(x, y);

    /// <summary>Things can be dropped there, or near it.</summary>
    public void Target(string name, float x, float y, float width, float height) => Put(name, Ui.Make(new MinigameDropTarget(), []).Size(width, height), x, y);

    public Image Drag(Image prop, bool canBeTouched = true, bool vanishes = false)
    {
        prop.TakesFingers = true;
        prop.Reach = 24;
        prop.Object.Add(new MinigameDragDropUI { CanBeTouched = canBeTouched, itemDisapearOnValidation = vanishes });
        return prop;
    }

    public Image Tap(Image prop)
    {
        prop.TakesFingers = true;
        prop.Object.Add(new MinigameTapTarget { hitboxDisapearOnValidation = true });
        return prop;
    }

    public void Scene(string name, Act act) => room.Object.Add(new SceneObject(name, new RectTransform(), new FeedbackPlayer(act.Timeline)));

    T Put<T>(string name, T part, float x, float y) where T : UiBehaviour
    {
        part.Object.Name = name;
        part.Object.Get<LayoutElement>()!.IsIgnored = true;
        var size = part.Rect.Size;
        part.Rect.Pivot = new Vector2(0.5f);
        part.Rect.SetAnchors(default, default);
        part.Rect.SizeDelta = size;
        part.Rect.Position = new Vector2(x, y);
        room.Object.Add(part.Object);
        return part;
    }
}
