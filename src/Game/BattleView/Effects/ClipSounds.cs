namespace TinAndThread;

/// <summary>What is heard where a clip or a motion says so.</summary>
static class ClipSounds
{
    /// <summary>The noises of clips whose files are called otherwise; "element" sounds like the colour of the skill.</summary>
    static readonly Dictionary<string, string> sounds = new()
    {
        ["swish"] = "slash", ["whoosh"] = "slash", ["pop"] = "throw", ["twang"] = "bow", ["fizz"] = "fire", ["boom"] = "burst", ["charge"] = "ready", ["ray"] = "light",
        ["zap"] = "electric", ["chime"] = "heal", ["chimes"] = "heal", ["bloop"] = "shield", ["match"] = "fire", ["crack"] = "freeze", ["cork"] = "throw",
        ["bubble"] = "poison", ["bonk"] = "stun", ["fanfare"] = "stronger", ["crank"] = "turn", ["boing"] = "revive", ["clatter"] = "fall", ["thud"] = "hit-wood",
        ["ice"] = "freeze", ["red"] = "hit-felt", ["gold"] = "throw", ["dust"] = "wind",
    };

    public static void Play(string name, string colour = "") =>
        SoundManager.GetInstance()?.PlayBattleSound(new BattleAudio { clip = new($"battle/{(name == "element" ? NameOf(colour) : NameOf(name))}") });

    static string NameOf(string noise) => sounds.GetValueOrDefault(noise, noise);
}
