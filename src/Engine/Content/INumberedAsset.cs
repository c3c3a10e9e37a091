namespace Engine;

/// <summary>A record that is also known by a number, which content writes as "id".</summary>
public interface INumberedAsset
{
    int Number { get; set; }
}
