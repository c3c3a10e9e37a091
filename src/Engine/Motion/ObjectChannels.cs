namespace Engine;

/// <summary>A component with values that clips may change beside those of its object's place, such as an opacity.</summary>
public interface IChannelOwner
{
    (Func<float> Get, Action<float> Set)? FindChannel(string name);
}

/// <summary>
/// Lets clips move an object of a scene: "x y z r sx sy", what its components offer, and with "child.r" the same of
/// the objects below it.
/// </summary>
public sealed class ObjectChannels(SceneObject root) : IAnimated
{
    readonly Dictionary<string, int> numbers = [];
    readonly List<(Func<float> Get, Action<float> Set)> channels = [];

    public float this[int channel]
    {
        get => channels[channel].Get();
        set => channels[channel].Set(value);
    }

    public int FindChannel(string name)
    {
        if (numbers.TryGetValue(name, out var number)) return number;
        var dot = name.LastIndexOf('.');
        var owner = dot < 0 ? root : root.Find(name[..dot]);
        if (owner is null || Find(owner, name[(dot + 1)..]) is not { } found) return numbers[name] = IAnimated.None;
        channels.Add(found);
        return numbers[name] = channels.Count - 1;
    }

    static (Func<float>, Action<float>)? Find(SceneObject owner, string name)
    {
        var place = owner.Transform;
        return name switch
        {
            "x" => (() => place.X, value => place.X = value),
            "y" => (() => place.Y, value => place.Y = value),
            "z" => (() => place.Z, value => place.Z = value),
            "r" => (() => place.Rotation, value => place.Rotation = value),
            "sx" => (() => place.ScaleX, value => place.ScaleX = value),
            "sy" => (() => place.ScaleY, value => place.ScaleY = value),
            _ => owner.Components.OfType<IChannelOwner>().Select(component => component.FindChannel(name)).FirstOrDefault(found => found is not null),
        };
    }
}
