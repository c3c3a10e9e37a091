/*
 * Shows a unit's shard count as a bar, a text and an icon, with stars beside it where the screen
 * provides them. Init comes first, since it builds the star row and notes whether the open menu is
 * the shop or the item opening. UpdateDisplay then reads the counts through UnitItemUtils, stores
 * them in fields and either shows the end state at once or starts the bar lower and lets it grow.
 * Both ways finish in Show, which picks fill, piece and text colour for reached or not reached.
 */
using SkiaSharp;

namespace TinAndThread;

/// <summary>How near a unit is to its next star, or to being found.</summary>
public sealed class ShardProgressBar : LoadedImage
{
    const float FillTime = 0.5f;
    /// <summary>
    /// Status sent to the star image for star level 0; for other levels the status is worked out
    /// from the rank.
    /// </summary>
    const int EmptyStar = 2;

    public UIStarContainer? starContainer;
    public UIStarImage? starImage;
    public Label? starText, shardGainText;
    public required Label shardText;
    public SKColor textHighlightColor = GameConstants.textHighlightColor, textStandardColor = GameConstants.textStandardColor;
    public SKColor imageHighlightColor = GameConstants.imageHighlightColor, imageStandardColor = GameConstants.imageStandardColor;
    public required ProgressBar progressBar;

    /// <summary>Looks of the bar; without them only the colour changes.</summary>
    public Piece? full, part;
    PlayableUnitConfig? unitConfig;
    long shardCount;
    int shardsRequired;
    float finalRate;

    /// <summary>Pieces that were just bought may be enough to wake a toy; elsewhere a button says so.</summary>
    bool isShop;

    public static ShardProgressBar Make(float width = 420)
    {
        var icon = Ui.Make(new Image(), []).Size(72, 72);
        var bar = Ui.Bar("orange", 0, "").Width(width);
        // The text is the bar's own label, so bar.Label must exist here.
        return Ui.Row(-20, icon, bar).With(new ShardProgressBar
        {
            icon = icon, progressBar = bar, shardText = bar.Label!, textHighlightColor = Palette.Cream, textStandardColor = Palette.Cream,
            imageHighlightColor = SKColors.White, imageStandardColor = SKColors.White, full = Kit.Bar("green"), part = Kit.Bar("orange"),
        });
    }

    public void Init()
    {
        starContainer?.Init();
        // Read only once, and a missing menu counts as no shop. Without Init the unlock hint stays
        // out of the text.
        isShop = MenuManager.GetInstance()?.CurrentMenu?.Data?.screenType is ScreenType.SHOP or ScreenType.ITEM_OPENING;
    }

    /// <param name="animate">Lets the bar grow by the shards just won.</param>
    public void UpdateDisplay(PlayableUnitData? unitData, bool animate, long deltaShardCount)
    {
        if (unitData is null)
        {
            Log.Error("DisplayFromUnit requires a non null unit");
            return;
        }
        unitConfig = UserInfo.Get()?.GetUnitManager().GetUnitConfig(unitData);
        LoadIcon(unitData.GetShardIcon());
        var status = new UnitItemUtils(unitData, unitConfig);
        (shardCount, shardsRequired) = (status.AvailableShards, status.ShardsRequired);
        shardText.Text = status.ShardCountText + (status.UnlockAvailable && isShop ? " " + TextProvider.GetText("UNLOCKABLE_HERO_COUNT") : "");
        if (shardGainText is not null) shardGainText.Text = $"{deltaShardCount}";
        // The gain is capped at the count, so the start can't fall below zero: 12 shards with a
        // gain of 20 start at 0. Without animation the start is the count itself.
        var before = shardCount - (animate ? Math.Min(deltaShardCount, shardCount) : 0);
        // This also catches a requirement of 0, so the division below isn't reached with it.
        if (before >= shardsRequired) Show(isReached: true);
        else
        {
            finalRate = (float)shardCount / shardsRequired;
            Show(isReached: false);
            if (animate)
            {
                // Has to follow Show, which switches the text on and puts the bar at its final
                // rate. With 10 shards before, 15 now and 20 required, the bar runs from 0.5 to
                // 0.75.
                shardText.Object.IsActive = false;
                progressBar.Value = (float)before / shardsRequired;
                progressBar.MoveTo(finalRate, FillTime).Then(FillAnimationCompleted);
            }
        }
        if (starContainer is not null) starContainer.SetStarLevel(status.Stars);
        else if (starImage is not null) InitStarImage(status.Stars, status.MaxedOut);
    }

    /// <summary>
    /// Decides anew from the stored counts, because the gain itself may have reached the goal, and
    /// brings the hidden text back.
    /// </summary>
    public void FillAnimationCompleted() => Show(shardCount >= shardsRequired);

    public void InitStarImage(int starLevel, bool maxed)
    {
        if (starLevel == 0)
        {
            starImage?.SetStatus(EmptyStar);
            return;
        }
        // If starRange were 5, level 7 would give rank 1 and the text 3. A maxed level 10 divides
        // to rank 2 with nothing left over, so one rank is taken off and the full level is
        // written.
        var (rank, star) = Math.DivRem(starLevel, GameConstants.starRange);
        starImage?.SetStatus(maxed ? rank - 1 : rank);
        if (starText is not null) starText.Text = maxed ? $"{starLevel}" : $"{star + 1}";
    }

    void Show(bool isReached)
    {
        shardText.Object.IsActive = true;
        progressBar.Value = isReached ? 1 : finalRate;
        // Without a piece of its own for this state, the fill keeps the one it has.
        if (progressBar.Fill is { } fill) (fill.Colour, fill.Piece) = isReached ? (imageHighlightColor, full ?? fill.Piece) : (imageStandardColor, part ?? fill.Piece);
        shardText.Colour = isReached ? textHighlightColor : textStandardColor;
    }
}
