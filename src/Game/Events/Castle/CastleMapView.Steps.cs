using System.Collections;

namespace TinAndThread;

/// <summary>What a tap on a room leads to.</summary>
public sealed partial class CastleMapView
{
    const float WalkTime = 0.8f, LongestDelay = 0.3f;

    public MenuSound fallSound = new() { clip = new SoundReference("battle/fall"), pitchRandomizer = new(0.85f, 1.1f) };

    /// <summary>The player can act on it now: step into it, fight on in it, choose in it, or go up from it.</summary>
    public bool CanMoveToCell(CastleCellView cell) => menuCastle.UserCanInteractWithCastle && (IsDoor(cell.Column, cell.Cell) || IsStairs(cell));

    bool IsStairs(CastleCellView cell) => run.IsFloorDone && cell.Column == PlayerColumn && run.currentPosition.floor < castleData.GetFloorCount();

    /// <summary>Of the nearest rooms those without a door can be looked into, too.</summary>
    public void ShowCell(CastleCellView cell)
    {
        if (!UserCanInteract || !menuCastle.UserCanInteractWithCastle) return;
        var canMove = CanMoveToCell(cell);
        if (HasToChoose && canMove) ChooseBlessingPopup();
        else if (IsStairs(cell)) OnStairsPress();
        else if (StateOf(cell.Column, cell.Cell, cell.CellType) != CastleCellView.State.REGULAR) return;
        else if (cell.IsBattle) PopupManager.OpenPopup(new CastleBattlePopup.NavigationData(castleData, run, cell, canMove, () => OpenEditTeam(cell)));
        else PopupManager.OpenPopup(new CastleCellDetailPopup.NavigationData(cell.CellType, canMove ? () => MoveToOtherCell(cell) : null));
    }

    public void ChooseBlessingPopup() => PopupManager.OpenPopup(new CastleBlessingChoosePopup.NavigationData(SceneType.MENU, run.castleId, [.. run.chooseOneBlessingList], (id, _) => OnSelectCard(id)));

    void OnSelectCard(int id) => CastleNetworkHelper.SelectBlessing(new() { castleId = run.castleId, blessingId = id }, result =>
    {
        if (!this.Exists()) return;
        if (result?.error is { } error) PopupManager.NotifyUserLoca(error);
        else menuCastle.AppearBlessingFx();
        CreateFloor();
    });

    void OpenEditTeam(CastleCellView cell)
    {
        if (!run.IsActiveAndRunning()) menuCastle.VerifyReset();
        else MenuLoader.GetInstance()!.OpenMenu(new EditTeamMenuData(CastleBattles.Make(castleData, run, cell.CellType, new CastleLineups(castleData, run).Draw(cell.CellType, cell.Column, cell.Cell)), menuCastle.CurrentEvent) { castleCell = cell.Cell });
    }

    void MoveToOtherCell(CastleCellView cell) => CastleNetworkHelper.MoveToCell(new() { castleId = run.castleId, cell = cell.Cell }, result =>
    {
        if (result?.GetResponse<CastleMoveToCellResponse>() is not { } response)
        {
            PopupManager.NotifyUserLoca(result?.error ?? "");
            return;
        }
        if (response.loots.Count > 0) new BaseTransactionData("Castle_Chest_Transaction", response, "CASTLE", menuCastle.CurrentEvent).RecordEvent();
        StartRoutine(CallbackOnMove(cell, response));
    });

    /// <summary>The step is saved; now it is seen.</summary>
    IEnumerator CallbackOnMove(CastleCellView cell, CastleMoveToCellResponse response)
    {
        UserCanInteract = false;
        foreach (var other in castleCells.Where(other => other.Column == cell.Column && other != cell))
        {
            var delay = BattleLib.RandomHelper.GetNextSingle() * LongestDelay;
            other.SetAnimCellFall(delay);
            After(delay, () => SoundManager.GetInstance()?.PlayMenuSound(fallSound));
        }
        try
        {
            if (playerToken.OrNull() is { } token)
            {
                var (from, to) = (token.Rect.Position, FeetIn(cell));
                mapCamera.ScrollTo(to);
                yield return Tween.Start(WalkTime, done => token.Walk(from, to, done)).Ease(Easing.Linear).Of(token.Object);
            }
            if (response.loots.Count > 0)
            {
                var gift = PopupManager.OpenPopup<BasePopup>(new ResultRewardsData(SceneType.MENU, ScreenType.SHOP_RESULT_POPUP, response.loots, ReceivableSourceEnum.CASTLE_CHEST));
                while (gift.Exists()) yield return null;
            }
            else TellHealing(cell.CellType, [.. response.changes.OfType<CastleUnitChangeTracer>()]);
        }
        finally
        {
            // Also for who is led home on the way, because the gates close.
            UserInfo.Get()?.ForceReceiveSource(ReceivableSourceEnum.CASTLE_CHEST);
        }
        CreateFloor();
        menuCastle.Refresh();
        CheckForEndOfEvent();
    }

    static void TellHealing(CastleCellType room, List<CastleUnitChangeTracer> healed)
    {
        if (healed.Count == 0) PopupManager.NotifyUserLoca("CASTLE_NOBODY_HURT");
        else if (room == CastleCellType.CAMP_FIRE) PopupManager.NotifyUserLoca("CASTLE_WARMED");
        else PopupManager.NotifyUserLoca("CASTLE_BROUGHT_BACK", GameDataManager.Current!.GetPlayableUnitDataList()[healed[0].unitId].GetNameLoca());
    }

    public void OnStairsPress() => CastleNetworkHelper.MoveUpAFloor(new() { castleId = run.castleId }, result =>
    {
        if (result?.error is not null) return;
        UserCanInteract = false;
        menuCastle.ChangeFloor(CreateFloor);
    });

    /// <summary>The last chest is open: the run is over, and its page says what it was.</summary>
    public void CheckForEndOfEvent()
    {
        if (!run.IsFloorDone || run.currentPosition.floor < castleData.GetFloorCount()) return;
        History.SetCastleCompleted();
        // Only the end of its castle ends a tutorial's event, and its last page still shows the place reached.
        PopupManager.OpenPopup<BasePopup>(new CastleEndPopup.NavigationData(run, menuCastle.CurrentEvent))?.AddOnPostCloseCallback(static () =>
        {
            if (UserInfo.Get()!.GetEventHistoryManager().TryEndEvent()) User.GetInstance()!.SaveLocally();
        });
    }
}
