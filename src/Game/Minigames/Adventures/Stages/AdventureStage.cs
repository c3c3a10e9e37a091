using System.Numerics;

namespace TinAndThread;

/// <summary>Builds the stage of an adventure: a painted room, things with names, toys, and short scenes. Places are those of the room.</summary>
sealed class AdventureStage
{
    readonly Room room;

    AdventureStage(string picture) => room = Room.Of($"minigames/scenes/{picture}");

    public static SceneObject Make(string picture, Action<AdventureStage> build)
    {
        var stage = new AdventureStage(picture);
        build(stage);
        return Ui.Screen("Default", stage.room).Object;
    }

    /// <summary>Its middle lies at x, y.</summary>
    public Image Prop(string name, string picture, float x, float y, float width, float degrees = 0)
    {
        var drawing = Pictures.Get($"minigames/scenes/{picture}");
        var prop = Put(name, Ui.Picture(drawing.Id, width, width * drawing.Size.Height / drawing.Size.Width), x, y);
        prop.Rect.Rotation = degrees;
        return prop;
    }

    /// <summary>The feet stand at x, y.</summary>
    public FigureView Toy(string name, string look, float x, float y, float height, bool facesLeft = false)
    {
        var toy = Put(name, Ui.Figure(look, height, height), x, y - height / 2);
        toy.Figure.FacesLeft = facesLeft;
        return toy;
    }

    /// <summary>What somebody says; hidden until a scene shows it.</summary>
    public Image Words(string key, float x, float y)
    {
        var words = Put(key, Ui.Piece(Kit.Card, Ui.Text(key, Style.Paper.Sized(34)).Aligned(Align.Centre).In((30, 12, 30, 18))).Size(320, 84), x, y);
        words.Object.IsActive = false;
        return words;
    }

    /// <summary>Things can be dropped there.</summary>
    public void Target(string name, float x, float y, float width, float height) => Put(name, Ui.Layers().Size(width, height), x, y).Object.Add(new MinigameDropTarget());

    public Image Drag(Image prop, bool canBeTouched = true)
    {
        prop.TakesFingers = true;
        prop.Reach = 24;
        prop.Object.Add(new MinigameDragDropUI { CanBeTouched = canBeTouched });
        return prop;
    }

    public Image Tap(Image prop)
    {
        prop.TakesFingers = true;
        prop.Object.Add(new MinigameTapTarget());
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
