/*
 * Announces the start of a battle, a wave or a boss on one shared band. Playing a feedback calls
 * its Show method at time 0, which chooses the texts and the length; Show then starts a tween, and
 * Move works out the height of the band and the place of the words from the time passed. A new
 * announcement kills the tween of the one before. The texts come from BattleRunner.instance, so a
 * battle must exist by then.
 */
namespace TinAndThread;

/// <summary>Sweeps over the field and says what comes: the battle, a wave, or who leads it. The battle goes on before the cloth is gone.</summary>
public sealed class BattleBanner : UiBehaviour
{
    /// <summary>
    /// Above is the distance from the top to the middle of the band, so its margin is 260 - 176 / 2
    /// = 172. Open is the time in seconds that the band takes to unfold, and again to close.
    /// </summary>
    const float Height = 176, Above = 260, Open = 0.16f, Slide = 420, Drift = 26;

    static readonly MenuSound waveSound = new() { clip = new("battle/wave") }, bossSound = new() { clip = new("battle/roar") };

    LayerLayout band = null!;
    StackLayout words = null!;
    Gradient upper = null!, lower = null!;
    Label title = null!, note = null!;
    Tween? motion;

    /// <summary>Each ends as soon as the battle may go on.</summary>
    public FeedbackPlayer BattleFeedback { get; private set; } = null!;
    public FeedbackPlayer WaveFeedback { get; private set; } = null!;
    public FeedbackPlayer BossFeedback { get; private set; } = null!;

    static BattleRunner Runner => BattleRunner.instance!;
    /// <summary>
    /// Counted from 0, for the player at index 1; WaveNote adds 1 for display.
    /// </summary>
    static int Wave => Runner.GetPlayers()[1].battleLibPlayer.currentTeam;

    public static BattleBanner Make() => Ui.For<BattleBanner>(banner =>
    {
        banner.words = Ui.Column(-4,
            banner.note = Ui.Text("", Style.Picture.Sized(32) with { Colour = Palette.Gold }).Aligned(Align.Centre),
            banner.title = Ui.Text("", Style.Reward.Sized(84)).Aligned(Align.Centre)).Aligned(Align.Centre);
        banner.band = Ui.Layers(
            banner.upper = Ui.Fade(Palette.Veil, Palette.Veil).Height(Height / 2).Along(Align.Top),
            banner.lower = Ui.Fade(Palette.Veil, Palette.Veil).Height(Height / 2).Along(Align.Bottom),
            banner.words.Fill()).Height(Height).Along(Align.Top, (0, Above - Height / 2, 0, 0));
        banner.BattleFeedback = new(new() { { 0, banner.ShowBattle } });
        // The empty last step gives the feedback its length: it ends at 0.5 seconds, while the
        // band stays for 1.1.
        banner.WaveFeedback = new(new() { { 0, banner.ShowWave }, { 0.5f, static () => { } } });
        banner.BossFeedback = new(new() { { 0, banner.ShowBoss }, { 0.9f, static () => { } } });
        banner.band.Object.IsActive = false;
        var screen = Ui.Screen("Foreground", banner.band);
        foreach (var feedback in new[] { banner.BattleFeedback, banner.WaveFeedback, banner.BossFeedback }) screen.Object.Add(feedback);
        return screen;
    });

    void ShowBattle() => Show(Runner.GetNameBattle(), WaveNote(), isBoss: false, 1.5f);

    void ShowWave()
    {
        SoundManager.GetInstance()?.PlayMenuSound(waveSound);
        Show(WaveNote(), "", isBoss: false, 1.1f);
    }

    void ShowBoss()
    {
        SoundManager.GetInstance()?.PlayMenuSound(bossSound);
        // The list may hold empty entries. If no boss or no name is found, the wave note becomes
        // the title.
        var boss = Runner.GetBattleData().GetEnemyList(Wave).FirstOrDefault(static enemy => enemy?.ennemyType == EnemyTypeEnum.BOSS);
        Show(boss?.unitData?.GetNameLoca() ?? WaveNote(), WaveNote(), isBoss: true, 1.3f);
    }

    static string WaveNote() => Runner.GetBattleData().GetWaves().Count is > 1 and var all ? TextProvider.GetText("WAVE_OF", $"{Wave + 1}", $"{all}") : "";

    void Show(string says, string under, bool isBoss, float seconds)
    {
        (title.Text, note.Text, note.Object.IsActive) = (says, under, under != "");
        // Both halves are densest where they meet, at alpha 225, and fade to nothing at the outer
        // edges.
        var colour = isBoss ? new(0xff8a1f3c) : Palette.Veil;
        (upper.From, upper.To, lower.From, lower.To) = (colour.WithAlpha(0), colour.WithAlpha(225), colour.WithAlpha(225), colour.WithAlpha(0));
        band.Object.IsActive = true;
        motion?.Kill();
        motion = Tween.Start(seconds, t => Move(t * seconds, seconds)).Ease(Easing.Linear).Of(Object).Finally(() => band.Object.IsActive = false);
    }

    /// <summary>In from the left, on slowly while it is read, and out to the right.</summary>
    void Move(float time, float seconds)
    {
        // In a show of 1.1 seconds, coming reaches 1 at 0.16 and going starts at 0.94. At 1.02
        // going is 0.5, so the band has half its height.
        var (coming, going) = (Math.Clamp(time / Open, 0, 1), Math.Clamp((time - seconds + Open) / Open, 0, 1));
        band.Rect.Scale = new(1, coming * (1 - going));
        // The words start 420 to the left, drift 26 in all, and end at 26 + 420 = 446 to the
        // right.
        words.Rect.Shift = new(-Slide * (1 - Easing.Out.At(coming)) + Drift * time / seconds + Slide * Easing.In.At(going), 0);
    }
}
