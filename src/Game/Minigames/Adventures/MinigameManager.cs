using System.Collections;

namespace TinAndThread;

/// <summary>
/// Plays a small adventure: it opens the stage that the record names, lets the player do what the record expects, and shows what comes of it.
/// At the end it pays and leads back; who leaves earlier gets nothing and loses nothing, unless something was counted.
/// </summary>
public sealed partial class MinigameManager : SingletonCurrentInstance<MinigameManager>, ISceneStage<MinigameLaunch>, IBackTarget
{
    const float FirstSway = 4, HintAfter = 20;

    /// <summary>Who has tried so much in vain gets a hint at once.</summary>
    const int PatientFor = 3;

    MinigameData minigameData = null!;
    SceneLoad? sceneAsyncLoadHandler;
    List<SkillFxWithoutTarget> effectLoaded = [];
    List<MenuSoundRef> menuSoundRefs = [];
    (Func<int> Score, Action End)? counted;
    bool isQuitting, isCompleted, showVictoryScreen;
    float untouched, swayed;
    int nextToSway, failedCount;

    public MinigameManager() => Controller = new MinigameController(this);

    public MinigameController Controller { get; }

    /// <summary>What the player did is being answered: nothing else counts until then.</summary>
    public bool ResultIsLaunch { get; private set; }

    public void Launch(MinigameLaunch launch)
    {
        (minigameData, showVictoryScreen) = (launch.Data, launch.ShowVictoryScreen);
        back.Object.IsActive = minigameData.OnComplete is null;
        StartRoutine(Loading());
    }

    IEnumerator Loading()
    {
        var scenes = SceneFieldManager.GetInstance()!;
        scenes.AddHistory(new NavigationLayerData(SceneType.MINIGAME, ScreenType.NOTHING));
        yield return LoadStage();
        title.Key = minigameData.minigameTitle;
        if (minigameData.structure.subStructure.Count == 0) TakeTitleAway();
        SoundManager.GetInstance()?.PlayMusic(minigameData.musicConfigRef);
        scenes.FadeOut();
        TrackingManager.TrackMinigameStatus(TrackingManager.MISSION_STATUS.STARTED, minigameData);
        yield return TutorialManager.GetInstance()?.Tell($"first-visit-{minigameData.AssetName}");
    }

    IEnumerator LoadStage()
    {
        if (minigameData.sceneBackground is { } stage && World.Current.Scenes.Has(stage.id))
        {
            sceneAsyncLoadHandler = World.Current.Scenes.Load(stage.id, additive: true);
            yield return sceneAsyncLoadHandler;
        }
        else Log.Error($"The stage of {minigameData} is missing.");
        minigameData.structure.Init();
        SetConstraints(minigameData.structure);
        effectLoaded = minigameData.structure.GetResultFx();
        menuSoundRefs = minigameData.structure.GetResultSound();
    }

    void UnloadStage()
    {
        counted = null;
        if (sceneAsyncLoadHandler?.Scene is { } stage) World.Current.Scenes.Unload(stage);
        effectLoaded.ForEach(static effect => effect.UnloadFx());
        menuSoundRefs.ForEach(static sound => sound.Release());
    }

    public List<MinigameStructure> GetMinigameActionSequences() => minigameData.structure.GetMinigameActionSequences();

    /// <summary>Nothing came of what the player did.</summary>
    public void ActionFailed()
    {
        if (++failedCount % PatientFor == 0) (untouched, swayed) = (HintAfter, FirstSway);
    }

    /// <summary>The back key, and the arrow. Who has done the last thing sees what comes of it.</summary>
    public void OnReturnButton()
    {
        if (!back.Object.IsActive) return;
        if (counted?.Score() > 0) AskToStop(counted.Value.End);
        else ExitMinigameScene();
    }

    /// <summary>Games that count say here how much it is and how they end at once: what the player has got is not thrown away.</summary>
    public void Counts(Func<int> score, Action end) => counted = (score, end);

    /// <summary>The game rests until he has answered.</summary>
    void AskToStop(Action end)
    {
        var (clock, pace) = (Clock, Clock.Scale);
        if (PopupManager.OpenPopup<ConfirmPopup>(new ConfirmPopupData("", TextProvider.GetText("ADVENTURE_STOP"), Stop, confirmKey: "ADVENTURE_STOP_YES"),
            betweenInit: popup => popup.AddOnCloseCallback(() => clock.Scale = pace)) is not null) clock.Scale = 0;

        void Stop()
        {
            back.Object.IsActive = false;
            end();
        }
    }

    /// <summary>Games that decide by themselves when they are over say so here.</summary>
    public void Complete(int score = 0)
    {
        if (isCompleted || isQuitting) return;
        if (counted is not null && score == 0)
        {
            StartRoutine(OfferAnotherTry());
            return;
        }
        isCompleted = true;
        back.Object.IsActive = false;
        TrackingManager.TrackMinigameStatus(TrackingManager.MISSION_STATUS.COMPLETED, minigameData);
        var best = UserInfo.Get()?.GetMinigameStatusManager().GetBestScore(minigameData.internalId) ?? 0;
        MinigameNetworkHelper.Complete(new MinigameEndRequest { minigameId = minigameData.internalId, score = score }, answer =>
        {
            var response = answer?.GetResponse<MinigameRequestResponse>();
            if (response is not null) new MissionTransactionData("Minigame_Transaction", $"minigame_{minigameData.internalId}", "MINIGAME", response, null).RecordEvent();
            if (answer?.error is { } error) Log.Error($"{minigameData} could not be paid: {error}");
            if (!showVictoryScreen || PopupManager.OpenPopup<MinigameVictory>(new MinigameVictory.NavigationData(minigameData, response?.loots ?? [], score, best)) is null) ExitMinigameScene();
        });
    }

    /// <summary>Who could score and didn't has finished nothing.</summary>
    IEnumerator OfferAnotherTry()
    {
        var again = false;
        back.Object.IsActive = false;
        // A finger that still throws would answer before anybody has read it.
        yield return Wait.While(() => untouched < 1);
        var question = PopupManager.OpenPopup<ConfirmPopup>(new ConfirmPopupData("", TextProvider.GetText("ADVENTURE_NOTHING"), () => again = true, confirmKey: "ADVENTURE_AGAIN") { needsAnswer = true });
        yield return Wait.While(() => question.Exists());
        if (again) PlayAgain();
        else ExitMinigameScene();
    }

    /// <summary>Once more, on a fresh stage.</summary>
    public void PlayAgain()
    {
        (isCompleted, back.Object.IsActive) = (false, minigameData.OnComplete is null);
        UnloadStage();
        StartRoutine(LoadStage());
        TrackingManager.TrackMinigameStatus(TrackingManager.MISSION_STATUS.STARTED, minigameData);
    }

    public void ExitMinigameScene()
    {
        if (isQuitting) return;
        isQuitting = true;
        if (!isCompleted) TrackingManager.TrackMinigameStatus(TrackingManager.MISSION_STATUS.ABANDONED, minigameData);
        var scenes = SceneFieldManager.GetInstance()!;
        if (scenes.CurrentSceneType == SceneType.MINIGAME) scenes.NavigationGoBack();
        // Whatever follows waits for the scene.
        minigameData.OnComplete?.Invoke();
    }

    protected override void OnFrame()
    {
        if (minigameData is null || ResultIsLaunch || isCompleted) return;
        // A finger that lets go in this frame may have earned the hint.
        untouched = World.Current.Input.Fingers.Any(static finger => !finger.HasEnded) ? 0 : untouched + Clock.Delta;
        if ((swayed += Clock.Delta) < FirstSway) return;
        swayed = 0;
        ShowWhatMoves();
    }

    /// <summary>One after the other of those of which something would come; who still sits there after a while sees the right one.</summary>
    void ShowWhatMoves()
    {
        var things = World.Current.Scenes.All<AbstractMinigameItem>().Where(thing => thing.CanBeTouched && GetMinigameActionSequences().Exists(leaf => IsFor(leaf.minigameAction, thing))).ToList();
        if (things.Count == 0) return;
        var right = untouched < HintAfter ? null : minigameData.structure.NextRequired() is { } action ? things.Find(thing => IsFor(action, thing)) : null;
        (right ?? things[nextToSway++ % things.Count]).Sway();
    }

    static bool IsFor(MinigameAction action, AbstractMinigameItem thing) => thing.Object.Name == action.dragObject || thing.Object.Name == action.tapObject;

    static void SetConstraints(MinigameStructure part)
    {
        part.subStructure.ForEach(SetConstraints);
        if (part.minigameAction is not { dragObject.Length: > 0 } action || Find(action.dragObject)?.Get<MinigameDragDropUI>() is not { } thing) return;
        thing.Constraint = action.constraintType;
        if (action.constraintType == MinigameInteractionConstraintType.LockInBox) thing.Box = Find(action.boxObject)?.Transform as RectTransform;
    }

    static SceneObject? Find(string name) => World.Current.Scenes.Find(name);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UnloadStage();
    }
}
