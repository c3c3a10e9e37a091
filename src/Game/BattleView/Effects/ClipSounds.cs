namespace TinAndThread;

/// <summary>What is heard where a clip or a motion says so.</summary>
public static class ClipSounds
{
    /// <summary>The noises of clips whose files are called otherwise; "element" sounds like the colour of the skill.</summary>
    static readonly Dictionary<string, string> sounds = new()
    {
        ["swish"] = "slash", ["whoosh"] = "slash", ["pop"] = "throw", ["twang"] = "bow", ["fizz"] = "fire", ["boom"] = "burst", ["charge"] = "ready", ["ray"] = "light",
        ["zap"] = "electric", ["chime"] = "heal", ["chimes"] = "heal", ["bloop"] = "shield", ["match"] = "fire", ["crack"] = "freeze", ["cork"] = "throw",
        ["bubble"] = "poison", ["bonk"] = "stun", ["fanfare"] = "stronger", ["crank"] = "turn", ["boing"] = "revive", ["clatter"] = "fall", ["thud"] = "hit-wood",
        ["ice"] = "freeze", ["red"] = "hit-felt", ["gold"] = "throw", ["dust"] = "wind",
    };

    public static void Play(string name, string colour = "") => SoundManager.GetInstance()?.PlayBattleSound(Make(name == "element" ? NameOf(colour) : NameOf(name)));

    /// <summary>No blow sounds like the one before.</summary>
    public static BattleAudio Make(string file) => new() { clip = new($"battle/{file}"), pitchRandomizer = new(0.93f, 1.07f), volumeRandomizer = new(0.8f, 1) };

    static string NameOf(string noise) => sounds.GetValueOrDefault(noise, noise);
}
