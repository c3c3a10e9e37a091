/*
 * Answers a watched ad of one type by matching its loot with the configured items and sending a
 * burst for each match from this object to the first counter that shows the item. These bursts
 * never enter the list of ParticleMenuCreator, so its clean-up does not reach them.
 */
using System.Numerics;

namespace TinAndThread;

/// <summary>Lets what a sponsor's film gave fly to the header.</summary>
public sealed class AdsParticleAnimation : UiBehaviour
{
    public sealed class ItemToUi
    {
        public required ItemData item;
        public required Template<UIParticleRect> particleSystem;
    }

    public EventAdType adType;
    public List<ItemToUi> itemToUis = [];

    /// <summary>From this object.</summary>
    public Vector2 offsetParticles;
    /// <summary>
    /// Must outlast emission and flight, together at most 0.1 + 1.1 for bursts made by
    /// ParticleToHeader, or they vanish on the way.
    /// </summary>
    public float durationParticle = 2.5f;

    /// <summary>For a page whose header counts the item.</summary>
    public static AdsParticleAnimation For(EventAdType adType, ItemData item) =>
        new() { adType = adType, itemToUis = [new() { item = item, particleSystem = ParticleToHeader.Of(item).particlesToSpawn[0] }] };

    protected override void OnEnabled() => this.Hears<AdWatchedNotification>([Notification.Type.AD_WATCHED], OnAdWatched);

    void OnAdWatched(AdWatchedNotification watched)
    {
        if (watched.adType != adType) return;
        foreach (var loot in watched.loots)
            foreach (var shown in itemToUis.Where(shown => shown.item.internalId == loot.instanceId)) Spawn(shown, loot.quantity);
    }

    void Spawn(ItemToUi shown, long quantity)
    {
        // Without a counter for the item, or a grandparent to hold the burst, nothing flies.
        if (ParticleMenuCreator.FindParticleForceFieldProvider(shown.item.internalId) is not { } provider || Object.Parent?.Parent is not { } place) return;
        var burst = shown.particleSystem.Place(place);
        burst.Rect.WorldPosition = Rect.WorldPosition + offsetParticles;
        burst.System.Rate = quantity;
        provider.SetAsTarget(burst);
        burst.StartParticleEmission();
        burst.After(durationParticle, burst.Object.Destroy);
    }
}
