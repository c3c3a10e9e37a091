/*
 * Lines up one toy for each lasting effect, in two rows, and shows the effect's visual on it. Open
 * places the scene and calls Stand for each state, which collects a bearer and its visual in a
 * list. The Show component holds that same list and works through it on a timer, dropping the
 * entries that need no further showing.
 */
using System.Numerics;
using BattleLib;

namespace TinAndThread.Gallery;

/// <summary>What effects that last look like on those who bear them.</summary>
public sealed class StatesPage : GalleryPage
{
    /// <summary>
    /// Also the wrap for looks, so that array needs at least this many entries.
    /// </summary>
    const int Columns = 7;

    static readonly SkillEffectType[] states =
    [
        SkillEffectType.Freeze, SkillEffectType.Shield, SkillEffectType.Stun, SkillEffectType.Burn, SkillEffectType.Poison, SkillEffectType.LockActions, SkillEffectType.Fear,
        SkillEffectType.Bomb, SkillEffectType.Regen, SkillEffectType.Taunt, SkillEffectType.Undying, SkillEffectType.PreventTargeting, SkillEffectType.Counter, SkillEffectType.AttackModifier,
    ];

    static readonly string[] looks = ["tin-soldier", "bear-medic", "dust-bunny", "moth", "nut-knight", "can-king", "rag-witch"];

    readonly List<(UnitVisualConfig Bearer, SkillEffectFxWithTarget Visual)> shown = [];

    public override void Open()
    {
        shown.Clear();
        var scenes = World.Current.Scenes;
        if (AddressableAssetManager.GetInstance() is null) scenes.Place(new SceneObject("Assets", new AddressableAssetManager()));
        scenes.Place(new SceneObject("Camera", new Transform { X = 960, Y = 540 }, new Camera { LeastWidth = 1920 }));
        scenes.Place(new SceneObject("Ground", new Transform { X = -240 }, new ParallaxGround("meadows") { CentreX = 790 }));
        // The index gives column and row: i = 8 is column 1 of the second row, a bear-medic at x =
        // 150 + 270 = 420, y = 920.
        for (var i = 0; i < states.Length; i++) Stand(states[i], looks[i % Columns], new Vector2(150 + i % Columns * 270, i < Columns ? 480 : 920));
        scenes.Place(new SceneObject("Show", new Show(shown)));
    }

    void Stand(SkillEffectType state, string look, Vector2 at)
    {
        var place = new SceneObject(state.ToString(), new Transform { Position = at, Scale = new Vector2(look == "can-king" ? 0.6f : 0.8f) });
        World.Current.Scenes.Place(place);
        var bearer = UnitLooks.Of(look).Place(place);
        bearer.Init("", false);
        // The icon path is the lower-case state name with a hyphen put before "modifier":
        // AttackModifier becomes states/help/attack-modifier.
        var record = new SkillEffectData { type = state, duration = 2, iconRef = new($"states/help/{state.ToString().ToLowerInvariant().Replace("modifier", "-modifier")}") };
        RecordVisuals.Complete(record);
        record.skillFx.PreloadFx();
        // Takes the first effect of the completed record, so each state listed above needs at
        // least one.
        shown.Add((bearer, record.skillFx.fxList[0]));
    }

    /// <summary>Lets all of them appear, and those that go by themselves again and again.</summary>
    sealed class Show(List<(UnitVisualConfig Bearer, SkillEffectFxWithTarget Visual)> shown) : Component
    {
        /// <summary>
        /// Appear returns true when an entry is finished with, and RemoveAll then drops it; the
        /// rest are tried again on the next round.
        /// </summary>
        protected override void OnStarted() => Repeat(0.1f, 1.6f, () => shown.RemoveAll(Appear));

        static bool Appear((UnitVisualConfig Bearer, SkillEffectFxWithTarget Visual) item)
        {
            // No visual to copy yet: the entry stays in the list and is tried again.
            if (item.Visual.GetVisual() is not { } template) return false;
            var visual = template.Copy(item.Bearer.GetFxAttachNodes(FxLayerEnum.MiddleFront).Object);
            if (visual.fitsTarget) visual.Transform.Scale *= item.Bearer.GetSkeleton()!.Look.Fit;
            visual.InitLayers(item.Bearer);
            // A one-shot visual stays listed, so each round puts a new copy on the bearer; other
            // modes appear once.
            if (visual.skillEffectMode == SkillEffectFx.SkillEffectMode.OneShot) return false;
            visual.PlayFxAppear();
            return true;
        }
    }
}
