/*
 * Draws the card of one calendar day, with up to two gifts on it. Make builds the layers with the
 * light, the second tile and the tick switched off; Init then fills in the day and picks its look.
 * CollectAnimation later turns today's card into a collected one. The list of gifts links these
 * steps: Show fills it, Init reads from it whether a second tile is needed, and CollectAnimation
 * sends its items to the header.
 */
using System.Numerics;
using SkiaSharp;

namespace TinAndThread;

/// <summary>One day of a calendar with its gift.</summary>
public sealed class DailyLoginReward : Component
{
    const float TickTime = 0.35f, HeadHeight = 48;

    /// <summary>Of what a night gives beside the thing on its card.</summary>
    const float Small = 66;

    static readonly SKColor comingColour = new(0xff7d62c4), todayColour = new(0xfff08a2c), collectedColour = new(0xffcdbfe0), featuredColour = new(0xffcf4f86), featuredPaper = new(0xffffdf7d);

    public required Label dayText;
    public required UIReward rewardItem, second;
    public required Image head;
    public required SceneObject today, collected;

    public bool IsToday { get; private set; }
    /// <summary>
    /// What the tiles really show, after RewardUtils has worked out the yield. Init only adds to
    /// it, so a card is meant to be set up once.
    /// </summary>
    readonly List<ItemData> gifts = [];
    int day;
    bool isFeatured;

    public static DailyLoginReward Make(Vector2 size)
    {
        var reward = UIReward.Card(size.X, size.Y, HeadHeight);
        var title = Ui.Text("", Style.Label.Sized(27)).Aligned(Align.Centre).Shrinks();
        // The light reaches beyond the card: at 216 by 248 it is 367.2 by 396.8, about 75 more on
        // each side. The popup's Shine of 80 has to cover that, or the mask cuts it off.
        SceneObject today = Ui.Layers(Ui.Glow(Palette.Gold).Size(size.X * 1.7f, size.Y * 1.6f).At(Align.Centre), Ui.Piece(Kit.FocusRing).Fill(-9)).Fill().Object;
        var tick = Ui.Icon("mark-check", 116).At(Align.Centre, 0, 10).Object;
        var head = Ui.Colour(comingColour, 12);
        head.Object.Add(title.Fill((10, 0)));
        reward.Object.Add(head.Height(HeadHeight).Along(Align.Top, (12, 12, 12, 0)));
        var second = UIReward.Tile(Small).At(Align.BottomRight, -10, -14);
        today.IsActive = tick.IsActive = second.Object.IsActive = false;
        // The order is the depth: the light lies behind the card, the second tile on it and the
        // tick over everything.
        return Ui.Layers(today, reward, second, tick).Size(size.X, size.Y)
            .With(new DailyLoginReward { dayText = title, rewardItem = reward, second = second, head = head, today = today, collected = tick });
    }

    public void Init(DailyLoginDayData dayData, bool isCollected, bool isToday)
    {
        (IsToday, day, isFeatured) = (isToday, dayData.id, dayData.loots.FirstOrDefault()?.featured == true);
        Show(rewardItem, dayData.loots.FirstOrDefault(), isCollected);
        Show(second, dayData.loots.ElementAtOrDefault(1), isCollected);
        // Counts the gifts that Show accepted, not the loots of the day. With two, the amount on
        // the card moves left by half a small tile, 33.
        second.Object.IsActive = gifts.Count > 1;
        // The amount leaves the lower corner to it.
        if (gifts.Count > 1) ((RectTransform)rewardItem.amountText!.Transform).Shift = new(-Small / 2, 0);
        Mark(isToday);
        if (isFeatured && rewardItem.Get<Image>() is { } paper) paper.Colour = featuredPaper;
        // Has to come last: it paints over the featured paper and hides the second tile that was
        // just switched on.
        if (isCollected) ShowCollected();
    }

    void Show(UIReward tile, Loot? loot, bool isCollected)
    {
        // A collected day shows the loot as the calendar lists it; for other days OfflineHelper
        // decides what is given. A missing loot, one without an item or one that gives nothing
        // leaves the tile as it was and adds no gift.
        if (loot?.lootData is not SimpleLootData { itemData: { } item } simple || (isCollected ? (item, simple.quantity) : OfflineHelper.GetGiven(item, simple.quantity)) is not ({ } given, var quantity)) return;
        var (gift, amount) = RewardUtils.GetYield(given, quantity);
        tile.Init(gift, amount, popupAnim: false);
        gifts.Add(gift);
    }

    public void CollectAnimation()
    {
        ShowCollected();
        Mark(isToday: false);
        foreach (var gift in gifts) ParticleToHeader.Send(gift, this);
        // ShowCollected has already made the tick active, so it can be seen growing from nothing
        // to full size.
        Tween.Value(0, 1, TickTime, size => collected.Transform.Scale = new(size)).Ease(Easing.BackOut).Of(collected);
    }

    void Mark(bool isToday)
    {
        today.IsActive = isToday;
        // Today's colour goes before the featured one, which comes back once the gift is taken.
        head.Colour = isToday ? todayColour : isFeatured ? featuredColour : comingColour;
        if (isToday) dayText.Says("TONIGHT");
        else dayText.Says("DAILY_LOGIN_DAY_TITLE", $"{day}");
    }

    /// <summary>What it would bring by now is not what it brought then.</summary>
    void ShowCollected()
    {
        (collected.IsActive, second.Object.IsActive) = (true, false);
        if (rewardItem.amountText is { } amount) amount.Text = "";
        if (rewardItem.Get<Image>() is { } paper) paper.Colour = collectedColour;
        // Dims the gift alone; the tick is a layer of its own and stays at full strength.
        if (rewardItem.visualItemDataHolder is { } gift) gift.Get<LayoutGroup>()!.Group().Opacity = 0.5f;
    }
}
