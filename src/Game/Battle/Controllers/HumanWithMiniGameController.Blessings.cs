using System.Collections;
using static TinAndThread.CastleBlessingChoosePopup;

namespace TinAndThread;

/// <summary>What the dust buys.</summary>
public sealed partial class HumanWithMiniGameController
{
    const int Offered = 3;

    /// <summary>Other cards cost this, and so much more each time.</summary>
    public int initialRefreshCost = 50, incrementRefreshCost = 50;

    /// <summary>How often each blessing was bought in this battle, by its number.</summary>
    readonly Dictionary<int, int> blessingLevels = [];

    /// <summary>What the team's first toy can offer.</summary>
    BlessingWeightList? blessings;

    static long Dust => UserInfo.Get()?.GetCurrencyManager().GetCurrency(CurrencyEnum.MAGIC_DUST) ?? 0;
    bool ArePoolEffectsLoaded => PoolSkills.All(static skill => skill.IsFXPreloaded());
    IEnumerable<SkillData> PoolSkills => blessings?.blessings.Select(static item => item.blessing.skillData).OfType<SkillData>() ?? [];

    void TakePool(IReadOnlyList<PlayableWaveReadOnly> waves)
    {
        blessings = (waves[0].units.FirstOrDefault(static unit => unit?.unitData is not null)?.unitData)?.blessings;
        foreach (var skill in PoolSkills) skill.PreloadFx();
    }

    /// <summary>Cards come again until the player has three, goes on, or can pay for none of those that are left.</summary>
    IEnumerator ShowBlessingChoice()
    {
        var (bought, refreshCost, canRefreshByAd) = (0, initialRefreshCost, true);
        List<int> seen = [];
        var offer = ChooseBlessings(seen);
        while (offer.Count > 0 && bought < Offered)
        {
            var (isClosed, chosen, wanted) = (false, -1, ChooseBlessingCallbackInfo.NONE);
            var choice = new NavigationData(SceneType.BATTLE, 0, offer, (id, info) => (chosen, wanted) = (id, info), blessingLevels, refreshCost, Dust, canRefreshByAd);
            if (PopupManager.OpenPopup<CastleBlessingChoosePopup>(choice, betweenInit: popup => popup.AddOnCloseCallback(() => isClosed = true)) is null) break;
            yield return Wait.Until(() => isClosed);
            switch (wanted)
            {
                case ChooseBlessingCallbackInfo.REFRESH_PURCHASE:
                    SetDust(Dust - refreshCost);
                    refreshCost += incrementRefreshCost;
                    offer = ChooseBlessings(seen);
                    break;
                case ChooseBlessingCallbackInfo.REFRESH_AD:
                    canRefreshByAd = false;
                    offer = ChooseBlessings(seen);
                    break;
                case ChooseBlessingCallbackInfo.ALL_PURCHASE:
                    offer.ForEach(Buy);
                    // A sponsor adds only what is missing: all the dust goes, as the button says.
                    SetDust(0);
                    offer = [];
                    break;
                case ChooseBlessingCallbackInfo.NONE when chosen == -1:
                    offer = [];
                    break;
                default:
                    Buy(chosen);
                    bought++;
                    offer = [.. offer.Where(id => id != chosen)];
                    if (!offer.Exists(CanPay)) offer = [];
                    break;
            }
            yield return null;
        }
        // A sponsor covers neither the choice nor the fight.
        MinigameInterstitials.ShowDue(interstitialAd, wavesWithInterstitial, finishedWave + 1);
        yield return Wait.While(static () => AdsManager.GetInstance()?.IsAdPlaying == true);
        yield return Wait.While(() => battleScriptRunner?.IsScriptRunning() == true);
        // The next foes come when everybody has seen what the blessings do.
        yield return Wait.Until(battleRunner.IsAutoReady);
        miniGameRunning = false;
    }

    List<int> ChooseBlessings(List<int> seen)
    {
        var offer = blessings?.DrawOffer(blessingLevels, null, seen) ?? [];
        seen.AddRange(offer);
        return offer;
    }

    bool CanPay(int id) => Record(id)?.CanPurchase(blessingLevels.GetValueOrDefault(id), checkCanPay: true) == true;

    /// <summary>Paid and granted in one step. What is dearer than the dust at hand was paid for with a sponsor's card.</summary>
    void Buy(int id)
    {
        if (Record(id) is not { } blessing) return;
        blessing.TakeCost(blessingLevels.GetValueOrDefault(id), ReceivableSourceEnum.MINIGAME);
        battleRunner.AddCustomBlessing(blessing);
        (hud as Hud)?.blessingList?.AddBlessing(blessing);
        blessingLevels[id] = blessingLevels.GetValueOrDefault(id) + 1;
    }

    static BlessingData? Record(int id) => GameDataManager.Current?.GetRegistryBlessingData().Get(id);
}
