using System.Numerics;

namespace TinAndThread;

/// <summary>One day of a calendar with its gift.</summary>
public sealed class DailyLoginReward : Component
{
    const float TickTime = 0.35f;

    public required Label dayText;
    public required UIReward rewardItem;
    public required SceneObject today, collected;

    public bool IsToday { get; private set; }
    ItemData? gift;

    public static DailyLoginReward Make(Vector2 size)
    {
        var reward = UIReward.Card(size.X, size.Y);
        var title = Ui.Text("", Style.Picture.Sized(24)).Aligned(Align.Centre).Shrinks();
        SceneObject today = Ui.Layers(Ui.Glow(Palette.Gold).Size(size.X * 1.7f, size.Y * 1.6f).At(Align.Centre), Ui.Piece(Kit.FocusRing).Fill(-9), Ui.Tag("TONIGHT", "red", 26).At(Align.Bottom, 0, 24)).Fill().Object, tick = Ui.Icon("mark-check", 110).At(Align.Centre).Object;
        today.IsActive = tick.IsActive = false;
        return Ui.Layers(today, reward, Ui.Piece(Kit.Chip, title.In((12, 0))).Height(42).Along(Align.Top, (16, -14, 16, 0)), tick).Size(size.X, size.Y)
            .With(new DailyLoginReward { dayText = title, rewardItem = reward, today = today, collected = tick });
    }

    public void Init(DailyLoginDayData dayData, bool isCollected, bool isToday)
    {
        IsToday = isToday;
        dayText.Says("DAILY_LOGIN_DAY_TITLE", $"{dayData.id}");
        if (dayData.loots.FirstOrDefault()?.lootData is SimpleLootData { itemData: { } item } simple)
        {
            gift = item;
            rewardItem.Init(item, simple.quantity, popupAnim: false, key: item is IdleHoursItem ? RewardUtils.GetIdleHoursKey(simple.quantity) : null);
        }
        today.IsActive = isToday;
        if (isCollected) ShowCollected();
    }

    public void CollectAnimation()
    {
        ShowCollected();
        today.IsActive = false;
        if (gift is not null) ParticleToHeader.Send(gift is IdleHoursItem { resources: { } produced } ? produced : gift, this);
        Tween.Value(0, 1, TickTime, size => collected.Transform.Scale = new(size)).Ease(Easing.BackOut).Of(collected);
    }

    void ShowCollected()
    {
        collected.IsActive = true;
        if (rewardItem.canvasGroup is { } group) group.Opacity = 0.55f;
    }
}
