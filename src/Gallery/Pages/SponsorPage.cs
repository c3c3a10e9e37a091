namespace TinAndThread.Gallery;

/// <summary>Every sponsor's card, one after another: each can be closed when its time is over.</summary>
public sealed class SponsorPage : GalleryPage
{
    int shown;

    public override void Open()
    {
        CoreServices.Place();
        Backdrop.Place();
        Next();
    }

    public override void Play(GalleryVisit visit)
    {
        for (var i = 0; i < Sponsor.All.Count; i++)
        {
            visit.Host.RunSeconds(1.2f);
            visit.Picture(Sponsor.All[i].Name.ToLowerInvariant());
            visit.Host.Tap("Thank you!");
            visit.Host.Until(() => shown > i + 1, "the next card", 60);
        }
    }

    void Next() => SponsorCard.Open(Sponsor.All[shown++ % Sponsor.All.Count]).Closed += Next;
}
