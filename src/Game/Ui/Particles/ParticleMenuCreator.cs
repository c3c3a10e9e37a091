using System.Numerics;

namespace TinAndThread;

/// <summary>Lets rewards fly from where they were earned to the counters that show them.</summary>
public sealed class ParticleMenuCreator : Singleton<ParticleMenuCreator>
{
    /// <summary>Those that can be seen, in the order in which they came.</summary>
    internal readonly List<ParticleForceFieldProvider> particleForceFieldProviders = [];
    readonly List<UIParticleRect> particleToDestroy = [];
    Routine? cleaning;

    /// <summary>Bursts of an item fly to the first counter that shows it; without one there are none.</summary>
    public static void CreateParticle(IEnumerable<Template<UIParticleRect>?> particleSystems, int itemId, SceneObject parent, Vector2 position)
    {
        if (GetInstance() is not { } creator) return;
        if (FindParticleForceFieldProvider(itemId) is { } provider)
            foreach (var template in particleSystems.OfType<Template<UIParticleRect>>())
                creator.Place(template, provider, parent, position).StartParticleEmission();
        if (creator.cleaning is null || creator.cleaning.IsDone) creator.cleaning = creator.Repeat(0, 1, creator.DestroyAllParticles);
    }

    /// <summary>One burst for each counter that shows the item; whoever asks for them plays them.</summary>
    public static void CreateUIParticle(Template<UIParticleRect> particleSystem, int itemId, SceneObject parent, Vector2 position)
    {
        if (GetInstance() is not { } creator) return;
        foreach (var provider in creator.particleForceFieldProviders.Where(provider => provider.HandleItem(itemId)).ToArray())
            creator.Place(particleSystem, provider, parent, position);
    }

    public static ParticleForceFieldProvider? FindParticleForceFieldProvider(int itemId) =>
        GetInstance()?.particleForceFieldProviders.Find(provider => provider.HandleItem(itemId));

    public static ParticleForceFieldProvider? FindParticleForceFieldProvider(CurrencyEnum currencyEnum) =>
        GetInstance()?.particleForceFieldProviders.Find(provider => provider.HandleCurrency(currencyEnum));

    /// <summary>Takes away the bursts that are over.</summary>
    public void DestroyAllParticles()
    {
        for (var i = particleToDestroy.Count - 1; i >= 0; i--)
        {
            var burst = particleToDestroy[i];
            if (burst.Exists() && (burst.System.IsEmitting || burst.System.Count > 0)) continue;
            if (burst.Exists()) burst.Object.Destroy();
            particleToDestroy.RemoveAt(i);
        }
        if (particleToDestroy.Count == 0) StopCleaning();
    }

    public static void HideAllParticles() => GetInstance()?.Clear(static burst => burst.Object.Destroy());
    public static void ForceDestroyImmediateAllParticles() => GetInstance()?.Clear(static burst => burst.Object.DestroyNow());

    UIParticleRect Place(Template<UIParticleRect> template, ParticleForceFieldProvider provider, SceneObject parent, Vector2 position)
    {
        var burst = template.Place(parent);
        burst.Object.IsActive = true;
        burst.Rect.WorldPosition = position;
        provider.SetAsTarget(burst);
        particleToDestroy.Add(burst);
        return burst;
    }

    void Clear(Action<UIParticleRect> destroy)
    {
        foreach (var burst in particleToDestroy.Where(burst => burst.Exists()).ToArray()) destroy(burst);
        particleToDestroy.Clear();
        StopCleaning();
    }

    void StopCleaning()
    {
        cleaning?.Stop();
        cleaning = null;
    }
}
