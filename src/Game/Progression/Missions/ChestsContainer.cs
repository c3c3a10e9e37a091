namespace TinAndThread;

/// <summary>The gauge that collected missions fill, and the chests that it opens on its way.</summary>
public sealed class ChestsContainer : UiBehaviour
{
    const float GaugeHeight = 28;

    readonly List<ChestButton> chestList = [];
    readonly Collecting collecting;
    long shownChestAmount;
    int selectedChestMaxValue;
    Tween? gaugeTween;

    public required SceneObject chestHolder;
    public required Image gaugeForeground;
    public required Label chestAmountText;
    public required ItemIcon chestItemIcon;
    public float chestOpeningDuration = 0.7f;

    /// <summary>Lengths of the gauge in a second.</summary>
    public float gaugeFillSpeed = 0.35f;
    public MenuSound gaugefillSound = new() { clip = new("interface/star") }, chestUnlockSound = new() { clip = new("interface/chest") };

    public Collecting Collecting => collecting;

    public ChestsContainer() => collecting = new(this);

    public static ChestsContainer Make()
    {
        var icon = ItemIcon.Make(88);
        icon.Object.Add(new ParticleForceFieldProvider());
        var amount = Ui.Text("", Style.Picture.Sized(30)).Aligned(Align.Centre).Size(110, 40).At(Align.Bottom);
        var fill = Ui.Piece(Kit.Bar("orange")).Fill();
        var gauge = Ui.Piece(Kit.Track, fill).Height(GaugeHeight).Along(Align.Bottom, (-20, 0, 0, ChestButton.GaugeMiddle - GaugeHeight / 2));
        var holder = Ui.Layers(gauge);
        return Ui.Layers(
            holder.Fill((70, 0, 96, 0)),
            icon.ImageComp!.At(Align.BottomLeft, 0, 36 - ChestButton.GaugeMiddle),
            amount.At(Align.BottomLeft, -11, 6)).Height(ChestButton.Height)
            .With(new ChestsContainer { chestHolder = holder, gaugeForeground = fill, chestAmountText = amount, chestItemIcon = icon });
    }

    protected override void OnEnabled() => collecting.Resume();

    /// <summary>Gone for a list without chests.</summary>
    public void CreateChests(MissionListData missionList, bool active)
    {
        gaugeTween?.Kill();
        ParticleMenuCreator.HideAllParticles();
        var chests = missionList.chestData;
        Object.IsActive = active && chests is { chestItem: not null, chestSteps.Count: > 0 };
        if (!Object.IsActive) return;
        chestItemIcon.Init(chests.chestItem);
        chestItemIcon.Get<ParticleForceFieldProvider>()!.SetDataId(chests.chestItem!);
        selectedChestMaxValue = chests.chestSteps[^1].currencyValueNeeded;
        var quantity = UserInfo.Get()!.GetInventoryManager().GetQuantityOfItem(chests.chestItem);
        while (chestList.Count < chests.chestSteps.Count) chestList.Add(AddChest());
        for (var i = 0; i < chestList.Count; i++)
            if (chests.chestSteps.ElementAtOrDefault(i) is { } step) Show(missionList, chestList[i], i, step, quantity);
            else chestList[i].SetState(ChestVisualState.Hidden);
        ShowAmount(quantity);
        gaugeForeground.Fill = Fraction(quantity);
    }

    /// <summary>Fills the gauge up to the new amount. Chests that it passes can be opened.</summary>
    public void UpdateGauge(long currentValue)
    {
        if (currentValue == shownChestAmount) return;
        gaugeTween?.Kill();
        ShowAmount(currentValue);
        SoundManager.GetInstance()?.PlayMenuSound(gaugefillSound);
        var (from, to) = (gaugeForeground.Fill, Fraction(currentValue));
        gaugeTween = Tween.Value(from, to, MathF.Abs(to - from) / gaugeFillSpeed, fill =>
        {
            gaugeForeground.Fill = fill;
            UnlockChests();
        }).Ease(Easing.Linear).Of(Object);
    }

    public void Collect(MissionListData missionList, ChestButton clicked)
    {
        if (collecting.busy || !missionList.IsUnlocked()) return;
        collecting.busy = true;
        MissionNetworkHelper.CollectChest(missionList, clicked, chestList, OnCollected, Collecting.OnFailed);
    }

    void OnCollected(CollectInfos<ChestButton, ChestCollectRequest> infos, BaseLootResponse response)
    {
        SoundManager.GetInstance()?.PlayMenuSound(chestUnlockSound);
        foreach (var chest in infos.collectable) chest.SetState(ChestVisualState.Opening);
        collecting.EndAfter(chestOpeningDuration, () =>
        {
            foreach (var chest in infos.collectable) chest.SetState(ChestVisualState.Opened);
            collecting.busy = false;
            CollectedLoots.ShowPopup(response);
        });
    }

    void Show(MissionListData missionList, ChestButton chest, int index, MissionChestStep step, long quantity)
    {
        chest.StandAt(Fraction(step.currencyValueNeeded), isLast: step == missionList.chestData.chestSteps[^1]);
        var isClaimed = UserInfo.Get()!.GetMissionsStatusManager().IsChestClaimed(missionList.internalId, index);
        var state = isClaimed ? ChestVisualState.Opened : quantity >= step.currencyValueNeeded ? ChestVisualState.Ready : ChestVisualState.Locked;
        chest.Init(step, state, index, () => Collect(missionList, chest));
    }

    void UnlockChests()
    {
        foreach (var chest in chestList.Where(chest => chest.GetState() == ChestVisualState.Locked && Fraction(chest.GetCurrencyValueNeeded()) <= gaugeForeground.Fill))
        {
            chest.SetState(ChestVisualState.Ready);
            SoundManager.GetInstance()?.PlayMenuSound(chestUnlockSound);
        }
    }

    ChestButton AddChest()
    {
        var chest = ChestButton.Make();
        chestHolder.Add(chest.Object);
        return chest;
    }

    float Fraction(long value) => selectedChestMaxValue <= 0 ? 0 : Math.Clamp((float)value / selectedChestMaxValue, 0, 1);

    void ShowAmount(long amount)
    {
        shownChestAmount = amount;
        chestAmountText.Text = TextProvider.BigNumbers(amount);
    }
}
