namespace Engine;

/// <summary>What a text consists of, known without drawing it.</summary>
public readonly record struct TextCount(int Characters, int Words, int Lines);
