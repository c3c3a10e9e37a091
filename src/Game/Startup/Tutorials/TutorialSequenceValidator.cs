namespace TinAndThread;

/// <summary>Watches the conditions of one tutorial and says when all of them hold.</summary>
public sealed class TutorialSequenceValidator(TutorialSequenceData sequenceData, Action<TutorialSequenceValidator> becameReady)
{
    readonly HashSet<Notification.Type> listenerTypes = [];
    bool tutorialReady;

    public TutorialSequenceData SequenceData => sequenceData;
    public ScreenType TutorialScreen => sequenceData.startTutorialScreen;

    public void InitListeners()
    {
        foreach (var news in sequenceData.conditions.Select(TutorialLaunchConditions.NewsFor).OfType<Notification.Type>())
            if (listenerTypes.Add(news)) NotificationManager.GetInstance()!.AddListener(news, OnNews, ignorePreviousNotifications: true);
        CheckIfSequenceReady();
    }

    public void StopListening()
    {
        foreach (var news in listenerTypes) NotificationManager.GetInstance()?.RemoveListener(news, OnNews);
        listenerTypes.Clear();
    }

    public bool CheckAllConditions(bool forceCheck) => sequenceData.conditions.TrueForAll(condition => TutorialLaunchConditions.IsMet(condition, forceCheck));

    /// <summary>One that was ready may be offered again after the next news.</summary>
    public void SetTutorialReady(bool ready)
    {
        tutorialReady = ready;
        if (ready) becameReady(this);
    }

    void CheckIfSequenceReady()
    {
        if (!tutorialReady && CheckAllConditions(forceCheck: false)) SetTutorialReady(true);
    }

    /// <summary>What holds now stays so, even while something before it in the list is still missing.</summary>
    void OnNews(Notification news)
    {
        foreach (var condition in sequenceData.conditions)
            if (TutorialLaunchConditions.NewsFor(condition) == news.notificationType) TutorialLaunchConditions.IsMet(condition, forceCheck: false);
        CheckIfSequenceReady();
    }
}
