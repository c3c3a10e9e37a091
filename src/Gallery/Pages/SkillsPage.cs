using System.Numerics;

namespace TinAndThread.Gallery;

/// <summary>Every skill and every motion, one after the other. The test leaves each as a strip of frames.</summary>
public sealed class SkillsPage : GalleryPage
{
    static readonly Dictionary<string, (string Actor, string[] Targets)> casts = new()
    {
        ["heavy"] = ("bear-medic", ["can-king"]),
        ["shot"] = ("tin-soldier", ["moth"]),
        ["volley"] = ("crane-archer", ["dust-bunny", "lost-sock"]),
        ["rocket"] = ("volt-robot", ["dust-bunny"]),
        ["ray"] = ("rag-witch", ["moth"]),
        ["chain"] = ("volt-robot", ["dust-bunny", "moth", "rusty-can"]),
        ["heal"] = ("bear-medic", ["nut-knight"]),
        ["heal-all"] = ("bear-medic", ["tin-soldier", "rag-witch"]),
        ["shield"] = ("nut-knight", ["crane-archer"]),
        ["burn"] = ("tin-soldier", ["dust-bunny"]),
        ["freeze"] = ("crane-archer", ["dust-bunny"]),
        ["poison"] = ("rag-witch", ["dust-bunny", "moth"]),
        ["buff"] = ("tin-soldier", []),
        ["summon"] = ("rag-witch", ["volt-robot"]),
        ["punch"] = ("bear-medic", ["dust-bunny"]), ["bite"] = ("dust-bunny", ["nut-knight"]), ["stab"] = ("moth-guard", ["nut-knight"]), ["flurry"] = ("quill", ["dust-bunny"]),
        ["spin"] = ("rollo-marble", ["dust-bunny", "moth"]), ["quake"] = ("can-king", ["nut-knight", "bear-medic"]), ["steal"] = ("rusty-nick", ["dust-bunny"]),
        ["throw"] = ("rusty-can", ["nut-knight"]), ["spell"] = ("pippa-pinwheel", ["dust-bunny"]), ["spray"] = ("mitten", ["dust-bunny"]), ["barrage"] = ("tilly-tinder", ["dust-bunny"]),
        ["rain"] = ("rag-witch", ["dust-bunny", "moth"]), ["wave"] = ("mitten", ["dust-bunny", "moth"]), ["blast"] = ("drum-major", ["dust-bunny", "moth"]), ["drain"] = ("moth", ["nut-knight"]),
        ["bomb"] = ("drum-major", ["dust-bunny"]), ["curse"] = ("ink-blot", ["nut-knight"]), ["lash"] = ("sprocket", ["dust-bunny"]), ["bind"] = ("dame-knot", ["dust-bunny"]),
        ["fear"] = ("lumi-lantern", ["dust-bunny", "moth"]), ["transform"] = ("wax-magus", ["dust-bunny"]), ["taunt"] = ("nut-knight", ["dust-bunny", "moth"]), ["wipe"] = ("old-bristle", ["dust-bunny"]),
        ["buff-all"] = ("pippa-pinwheel", ["bear-medic", "nut-knight"]), ["shield-all"] = ("rook-oakley", ["bear-medic", "nut-knight"]), ["cleanse"] = ("nurse-tansy", ["bear-medic"]),
        ["energize"] = ("sprocket", ["bear-medic"]), ["revive"] = ("rag-witch", ["bear-medic"]), ["guard"] = ("bramble", []), ["hide"] = ("fern-thimble", []),
    };

    public override void Open()
    {
        GameDataManager.Current ??= GameContent.Load(World.Current.Content);
        World.Current.Scenes.Place(new SceneObject("Show", new Show()));
    }

    public override void Play(GalleryVisit visit)
    {
        // In a window they follow each other by themselves.
        visit.Settle();
        visit.Picture();
        visit.Host.World.Scenes.Find("Show")?.DestroyNow();
        visit.Host.World.Screen.Resize(240, 192);
        foreach (var skill in SkillClip.Names)
        {
            SetScene(skill);
            visit.Host.Run(2);
            visit.Strip(skill, Math.Max(0.6f, SkillClip.Get(skill).Length));
        }
        visit.Host.World.Screen.Resize(1280, 720);
    }

    static SkillPlay SetScene(string skill)
    {
        var isMotion = MotionLibrary.Find(skill) is not null;
        var (actorLook, targetLooks) = isMotion ? ("tin-soldier", []) : casts.GetValueOrDefault(skill, ("nut-knight", ["dust-bunny"]));
        World.Current.Scenes.OpenEmpty();
        Place(new SceneObject("Camera", new Transform { X = isMotion ? 700 : 900, Y = 700 }, new Camera { Height = 480 }));
        Place(new SceneObject("Ground", new Transform { X = -240 }, new ParallaxGround("meadows") { CentreX = 960 }));
        var actor = Stand(actorLook, new Vector2(700, 846), facesLeft: false);
        var areFriends = targetLooks.Length > 0 && IsFriend(actorLook) && IsFriend(targetLooks[0]);
        Figure[] targets = [.. targetLooks.Select((look, i) => Stand(look, new Vector2(1030 + 100 * i, 846 - 50 * (i % 2)), !areFriends))];
        return SkillPlay.Start(skill, actor, targets);
    }

    static bool IsFriend(string look) => GameDataManager.Current!.GetPlayableUnitDataList().Values.Any(unit => unit.AssetName == look);

    static Figure Stand(string look, Vector2 at, bool facesLeft)
    {
        var figure = new Figure(look) { FacesLeft = facesLeft };
        Place(new SceneObject(look, new Transform { Position = at, Scale = new Vector2(0.8f / MathF.Sqrt(figure.Look.Size)) }, figure));
        return figure;
    }

    static void Place(SceneObject thing) => World.Current.Scenes.Place(thing);

    /// <summary>Goes on with the next skill whenever one is over.</summary>
    sealed class Show : Component
    {
        readonly string[] skills = [.. SkillClip.Names];
        int next;

        protected override void OnCreated() => World.Current.Scenes.Keep(Object);
        protected override void OnStarted() => Repeat(0, 1.8f, () => SetScene(skills[next++ % skills.Length]));
    }
}
