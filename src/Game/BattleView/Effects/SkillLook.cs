namespace TinAndThread;

/// <summary>
/// How a skill looks, in a few words: a clip, then what flies or is stolen, then a colour ("throw boat", "ray ice").
/// Without them it is the toy's own thing, in the colour of its element.
/// </summary>
public sealed record SkillLook(string Clip, string? Thing = null, string? Colour = null)
{
    public static SkillLook Parse(string text)
    {
        var words = text.Split(' ');
        if (SkillClip.Find(words[0]) is null) throw new FormatException($"No clip is called \"{words[0]}\", in the look \"{text}\" of a skill.");
        var look = new SkillLook(words[0]);
        foreach (var word in words.Skip(1))
            look = EffectArt.ColourNames.Contains(word) ? look with { Colour = word }
                : EffectArt.FindThing(word) is { } thing ? look with { Thing = thing }
                : throw new FormatException($"\"{word}\" is no thing that flies and no colour, in the look \"{text}\" of a skill.");
        return look;
    }
}
