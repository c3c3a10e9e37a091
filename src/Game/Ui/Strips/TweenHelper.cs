using System.Numerics;

namespace TinAndThread;

/// <summary>Moves that are started by their names.</summary>
public sealed class TweenHelper : Component
{
    public enum Anim { MOVEFROM, MOVETO }

    public sealed class AnimSetup
    {
        public string animName = "";
        public Transform? transform;

        /// <summary>Of the object to move, where it is not known beforehand.</summary>
        public string transformName = "";
        public Anim type;

        /// <summary>How far it moves, in the coordinates of the scene.</summary>
        public Vector2 position;
        public float duration = 1;
        public Easing animEase = Easing.QuadOut;
    }

    public List<AnimSetup> animations = [];

    public void StartAnimation(string name)
    {
        if (Find(name) is not { } move || (move.transform ?? Named(move)) is not { } target) return;
        target.Object.IsActive = true;
        var here = target.WorldPosition;
        var there = here + move.position;
        var (from, to) = move.type == Anim.MOVETO ? (here, there) : (there, here);
        target.WorldPosition = from;
        Tween.Value(from, to, move.duration, place => target.WorldPosition = place).Ease(move.animEase).Of(target.Object);
    }

    public void DisableAnimObject(string name)
    {
        if (Find(name)?.transform is { } target) target.Object.IsActive = false;
    }

    public void InitObjects()
    {
        foreach (var move in animations.Where(move => move.transformName != "")) move.transform = Named(move);
    }

    AnimSetup? Find(string name) => animations.Find(move => move.animName == name);
    static Transform? Named(AnimSetup move) => World.Current.Scenes.Find(move.transformName)?.Transform;
}
