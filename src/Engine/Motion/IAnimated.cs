namespace Engine;

/// <summary>What a clip can be played on: values and names that are found by the names of the clip's tracks.</summary>
public interface IAnimated
{
    const int None = -1;

    /// <summary>The number of a channel, or <see cref="None"/>: a clip may know more than a target has.</summary>
    int FindChannel(string name);
    float this[int channel] { get; set; }

    /// <summary>A new clip begins; names that it shows are reached from the present state.</summary>
    void BeginWords() { }
    void ShowWord(string channel, string? from, string? to, float progress) { }
}
