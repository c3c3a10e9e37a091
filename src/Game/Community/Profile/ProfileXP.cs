namespace TinAndThread;

/// <summary>How far the next level is, and what it brings.</summary>
public sealed class ProfileXP : Component
{
    const float RewardSize = 78, Apart = 14, Room = 500;

    /// <summary>Beside more of them there is no room for words.</summary>
    const int MostNamed = 3;

    UIProgressBar xp = null!;
    SceneObject rewardContainer = null!;
    Label rewardNames = null!;

    public static ProfileXP Card() => Ui.For<ProfileXP>(block => Ui.Piece(Kit.Card, Ui.Column(10,
        Ui.Text("NEXT_LEVEL", Style.Paper),
        block.xp = UIProgressBar.Row(width: 360),
        Ui.Row(18, block.rewardContainer = Ui.Row(Apart).Height(RewardSize), block.rewardNames = Ui.Paragraph("", Style.PaperNote.Sized(24)).Shrinks().Wide())).Pad(28, 12, 28, 22)));

    /// <summary>Nobody knows, or there is no further level.</summary>
    public void Init() => Object.IsActive = false;

    public void Init(long value, long max, IReadOnlyList<BaseCost> rewards)
    {
        Object.IsActive = true;
        xp.Refresh(0, value, max);
        var items = GameDataManager.Current!.GetItemDataList();
        rewardNames.Say(() => string.Join(" · ", rewards.Select(reward => items.GetValueOrDefault(reward.costId)).OfType<ItemData>().Where(static item => !item.IsHidden).Select(static item => TextProvider.GetText(item.nameLoca))));
        rewardNames.Object.IsActive = rewards.Count <= MostNamed;
        var size = MathF.Min(RewardSize, (Room + Apart) / rewards.Count - Apart);
        foreach (var reward in rewards)
            if (items.GetValueOrDefault(reward.costId) is { } item)
                RewardUtils.Create(true, item, reward.quantity, rewardContainer, () => UIReward.Tile(size), preview: true, popupAnim: false);
    }
}
