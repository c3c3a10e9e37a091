namespace TinAndThread;

/// <summary>Moves values of an interface picture's material in endless loops, as for things that glow.</summary>
public sealed class MaterialAnimator : Component
{
    public List<ShaderPropertyAnimation> animations = [];

    public enum LoopType { Restart, Yoyo, Incremental }

    public sealed class ShaderPropertyAnimation
    {
        /// <summary>"_Grey", "_Flash" or "_Opacity".</summary>
        public string propertyName = "";
        public float startValue, endValue, duration = 1;

        /// <summary>Pause at the end of each loop.</summary>
        public float delay;
        public Easing easeType = Easing.Linear;
        public LoopType loopType;
    }

    protected override void OnStarted() => AnimateProperties();

    public void AnimateProperties()
    {
        if (Get<Image>() is not { } image)
        {
            Log.Error($"There is no image component on {Object}.");
            return;
        }
        foreach (var animation in animations)
            if (Setter(image.OwnMaterial, animation.propertyName) is { } set) Animate(animation, set);
            else Log.Warning($"Shader does not have a property named '{animation.propertyName}'.");
    }

    public static Action<float>? Setter(Material material, string name) => name switch
    {
        "_Grey" => value => material.Grey = value,
        "_Flash" => value => material.Flash = value,
        "_Opacity" => value => material.Opacity = value,
        _ => null,
    };

    void Animate(ShaderPropertyAnimation animation, Action<float> set)
    {
        var (length, way) = (animation.duration + animation.delay, animation.endValue - animation.startValue);
        var round = 0;
        var last = 0f;
        set(animation.startValue);
        Tween.Start(length, t =>
        {
            if (t < last) round++;
            last = t;
            var isBack = animation.loopType == LoopType.Yoyo && round % 2 == 1;
            var time = isBack ? (1 - t) * length : t * length;
            var progress = animation.duration > 0 ? animation.easeType.At(time / animation.duration) : 1;
            set(animation.startValue + way * (progress + (animation.loopType == LoopType.Incremental ? round : 0)));
        }).Ease(Easing.Linear).Loop().Of(Object);
    }
}
