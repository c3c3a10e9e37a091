using System.Numerics;

namespace TinAndThread;

/// <summary>One day of a calendar with its gift.</summary>
public sealed class DailyLoginReward : Component
{
    const float TickTime = 0.35f;

    public required Label dayText;
    public required UIReward rewardItem;
    public required SceneObject today, tonight, day, collected;

    public bool IsToday { get; private set; }
    ItemData? gift;

    public static DailyLoginReward Make(Vector2 size)
    {
        var reward = UIReward.Card(size.X, size.Y);
        var title = Ui.Text("", Style.Picture.Sized(24)).Aligned(Align.Centre).Shrinks();
        SceneObject today = Ui.Layers(Ui.Glow(Palette.Gold).Size(size.X * 1.7f, size.Y * 1.6f).At(Align.Centre), Ui.Piece(Kit.FocusRing).Fill(-9)).Fill().Object;
        SceneObject tag = Ui.Tag("TONIGHT", "red", 26).At(Align.Top, 0, -18).Object, tick = Ui.Icon("mark-check", 110).At(Align.Centre).Object;
        SceneObject day = Ui.Piece(Kit.Chip, title.In((12, 0))).Height(42).Along(Align.Top, (16, -14, 16, 0)).Object;
        today.IsActive = tag.IsActive = tick.IsActive = false;
        return Ui.Layers(today, reward, day, tag, tick).Size(size.X, size.Y)
            .With(new DailyLoginReward { dayText = title, rewardItem = reward, today = today, tonight = tag, day = day, collected = tick });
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
        Mark(isToday);
        if (isCollected) ShowCollected();
    }

    public void CollectAnimation()
    {
        ShowCollected();
        Mark(isToday: false);
        if (gift is not null) ParticleToHeader.Send(gift is IdleHoursItem { resources: { } produced } ? produced : gift, this);
        Tween.Value(0, 1, TickTime, size => collected.Transform.Scale = new(size)).Ease(Easing.BackOut).Of(collected);
    }

    /// <summary>The word stands in the place of the day's number: below the card others may lie.</summary>
    void Mark(bool isToday)
    {
        today.IsActive = tonight.IsActive = isToday;
        day.IsActive = !isToday;
    }

    void ShowCollected()
    {
        collected.IsActive = true;
        if (rewardItem.canvasGroup is { } group) group.Opacity = 0.55f;
    }
}
