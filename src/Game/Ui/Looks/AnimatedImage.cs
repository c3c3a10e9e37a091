namespace TinAndThread;

/// <summary>Lets one moving value drive several of an image's material: "_Grey", "_Flash", "_Opacity".</summary>
public sealed class AnimatedImage : Component
{
    public sealed class MaterialParam
    {
        public string name = "";
        public float factor = 1;
    }

    public required Image image;
    public List<MaterialParam> matParams = [];

    public void UpdateAnim(float value)
    {
        foreach (var param in matParams) MaterialAnimator.Setter(image.OwnMaterial, param.name)?.Invoke(param.factor * value);
    }
}
