/*
 * Shows the present stage as a bar with a dot for each wave, up to the number of dots there are.
 * Init splits the waves into stages and starts the first through OnReset; later stages begin when
 * SetupNextWave is called from outside. When a wave ends, a routine fills its dot, slides the bar
 * one step and makes the next dot current, while OnFrame fills the current dot by the life that
 * the foes have lost.
 */
using System.Collections;

namespace TinAndThread;

/// <summary>Where a battle with minigames stands: stages that end with a game, and the waves of the present one.</summary>
public sealed class HUDCurWaveWidget : UiBehaviour
{
    const float TrackWidth = 300;
    const int MostDots = 8;

    public Label curWaveText = null!;
    public ProgressBar slider = null!;
    public SceneObject? handle;
    public RectTransform dotsContainer = null!;

    /// <summary>Seconds from one dot to the next.</summary>
    public float fillTime = 0.6f;
    public Easing tweenCurve = Easing.InOut;

    /// <summary>The number of waves in each stage.</summary>
    List<int> waves = [];
    List<HUDWaveDot> dots = [];

    /// <summary>Counted from 1.</summary>
    int curWave = 1;
    int curDotId;
    /// <summary>
    /// None while the bar slides, after a stage's last wave and in the last stage; OnFrame then
    /// changes no dot.
    /// </summary>
    HUDWaveDot? curWaveDot;
    BattleRunner? battleRunner;

    /// <summary>
    /// Also true when there are no stages at all, which keeps waves[curWave - 1] from being read
    /// past the end.
    /// </summary>
    bool IsLastStage => curWave >= waves.Count;

    public static HUDCurWaveWidget Make() => Ui.For<HUDCurWaveWidget>(widget =>
    {
        var dots = Ui.Layers([.. Enumerable.Range(0, MostDots).Select(static _ => HUDWaveDot.Make().Object)]).Fill((-8, 0, 0, 0));
        var track = Ui.Bar("orange", 0, isThin: true).Width(TrackWidth);
        track.Object.Add(dots);
        (widget.slider, widget.dotsContainer) = (track, dots.Rect);
        return Ui.Piece(Kit.Pill, Ui.Row(20, widget.curWaveText = Ui.Text("", Style.Heading.Sized(28)), track).Pad(28, 0, 34, 4)).Height(60);
    });

    public void Init(BattleRunner battleRunner)
    {
        if (this.battleRunner is null)
        {
            battleRunner.OnEndWaveEvent += OnEndWaveEvent;
            battleRunner.OnReset += OnReset;
        }
        this.battleRunner = battleRunner;
        waves = SplitIntoStages(battleRunner.GetBattleData().GetWaves());
        // Dots that a shorter stage has hidden must be found too, or they could not come back.
        dots = [.. dotsContainer.Object.All<HUDWaveDot>(alsoInactive: true)];
        OnReset();
    }

    /// <summary>A game after a wave closes a stage.</summary>
    public static List<int> SplitIntoStages(IReadOnlyList<BattleData.EnemyWave> waves)
    {
        // Six waves with a game after the second and the fifth give 2, 3 and 1: waves after the
        // last game form a stage of their own.
        var (stages, count) = (new List<int>(), 0);
        foreach (var wave in waves)
        {
            count++;
            if (!wave.hasPostWaveGame) continue;
            stages.Add(count);
            count = 0;
        }
        if (count > 0) stages.Add(count);
        return stages;
    }

    public void SetupNextWave()
    {
        curWave++;
        // A slide still running would go on moving the bar and the dots after they are set up
        // below.
        StopRoutines();
        // The last stage shows a single full dot and a full bar, whatever its number of waves.
        var inStage = IsLastStage ? 1 : waves[curWave - 1];
        for (var i = 0; i < dots.Count; i++)
        {
            dots[i].Object.IsActive = i < inStage;
            // Dots stand where their waves begin: three waves on a width of 300 give 0, 100 and
            // 200.
            dots[i].SetPosition(i < inStage ? dotsContainer.Width / inStage * i : 0);
            dots[i].SetFillAmount(IsLastStage && i == 0 ? 1 : 0);
        }
        slider.Value = IsLastStage ? 1 : 0;
        if (handle is not null) handle.IsActive = !IsLastStage;
        (curDotId, curWaveDot) = (0, IsLastStage ? null : dots[0]);
        if (IsLastStage) curWaveText.Says("STAGE_BOSS");
        else curWaveText.Says("STAGE_SHORT", $"{curWave}", $"{waves.Count}");
    }

    public void OnReset()
    {
        (curWave, curWaveDot) = (0, null);
        // The stage was set to 0 because this call raises it to 1.
        SetupNextWave();
    }

    protected override void OnFrame() => ComputeOpponentLifePercent();

    protected override void OnDestroyed()
    {
        if (battleRunner is null) return;
        battleRunner.OnEndWaveEvent -= OnEndWaveEvent;
        battleRunner.OnReset -= OnReset;
    }

    void OnEndWaveEvent()
    {
        if (!IsLastStage) StartRoutine(FillSliderToNextDot());
    }

    IEnumerator FillSliderToNextDot()
    {
        curWaveDot?.SetFillAmount(1);
        curWaveDot = null;
        curDotId++;
        // In a stage of four waves each slide adds 0.25.
        var (start, step) = (slider.Value, 1f / waves[curWave - 1]);
        for (var time = 0f; time < fillTime;)
        {
            time += Clock.Delta;
            // The last frame may overshoot fillTime; the limit of 1 makes the slide end on the
            // full step.
            slider.Value = start + step * tweenCurve.At(Math.Min(1, time / fillTime));
            yield return null;
        }
        // After the last wave, or with more waves than dots, there is no dot to make current.
        if (curDotId >= Math.Min(waves[curWave - 1], dots.Count)) yield break;
        curWaveDot = dots[curDotId];
        ComputeOpponentLifePercent();
    }

    /// <summary>The share of the foes' life that is already gone.</summary>
    void ComputeOpponentLifePercent()
    {
        if (curWaveDot is null || battleRunner?.GetPlayers() is not [_, var foes, ..]) return;
        var (left, all) = (0f, 0f);
        foreach (var slot in foes.GetUnitList())
        {
            if (slot.initialUnit is null) continue;
            // Who has left the field or was replaced can't be weighed: the dot keeps what it shows.
            if (slot.unitOnSpot.OrNull() is not { } unit || unit.battleLibUnit.IsSummon()) return;
            left += unit.GetVisibleHP();
            all += unit.battleLibUnit.GetTotalStats().hp;
        }
        // With 300 of 400 life left the dot is filled to 0.25. Without any counted life it stays
        // as it is, which avoids dividing by zero.
        if (all > 0) curWaveDot.SetFillAmount(1 - left / all);
    }
}
