using System.Numerics;

namespace TinAndThread;

/// <summary>A new star comes flying, lands beside the cheering face and shows how many the toy has now.</summary>
public sealed class UnitDetailUIStarUp : Component
{
    const float Size = 230, LandTime = 0.45f, StayTime = 0.9f, GoTime = 0.35f;

    public required Label levelStarUpText;
    public required UIStarImage star;
    int starLevel = -1;

    public static UnitDetailUIStarUp Make()
    {
        var text = Ui.Text("", Style.Reward.Sized(76)).Aligned(Align.Centre).Fill((0, 24, 0, 0));
        var star = UIStarContainer.Star(Size);
        return Ui.Layers(star.Object, text.Object).Size(Size, Size).At(Align.Centre, 290, -110).With(new UnitDetailUIStarUp { levelStarUpText = text, star = star });
    }

    /// <summary>Shows the number of before until the star has landed.</summary>
    /// <param name="starLevel">Within its rank.</param>
    public void Init(int starLevel, int rank, int diffStarLevel)
    {
        this.starLevel = starLevel;
        levelStarUpText.Text = diffStarLevel < starLevel ? $"{starLevel - diffStarLevel}" : "";
        star.SetStatus(rank);
        var (rect, group) = ((RectTransform)Transform, this.Group());
        Tween.Start(LandTime, t =>
        {
            rect.Scale = new Vector2(2.6f - 1.6f * t);
            rect.Rotation = -40 * (1 - t);
            group.Opacity = Math.Clamp(t * 2, 0, 1);
        }).Ease(Easing.BackOut).Of(Object).Then(ChangeStarLevel);
        Tween.Start(GoTime, t =>
        {
            rect.Scale = new Vector2(1 + 0.3f * t);
            group.Opacity = 1 - t;
        }).Delay(LandTime + StayTime).Of(Object).Then(Object.Destroy);
    }

    public void ChangeStarLevel() => levelStarUpText.Text = $"{starLevel}";
}

public sealed record UnitDetailUIStarUpReference(string id) : ComponentReference<UnitDetailUIStarUp>(id);
