using BattleLib;

namespace TinAndThread;

/// <summary>One effect that is shown, with the icon that was loaded for it.</summary>
public sealed class HudSkillIconConfig : IDisposable
{
    AssetLoad<Picture>? load;

    public HudSkillIconConfig(SkillEffect skillEffect)
    {
        (this.skillEffect, duration, iconRef) = (skillEffect, skillEffect.remainingTurn, IconOf(skillEffect));
        LoadIcon();
    }

    public readonly SkillEffect skillEffect;
    public PictureReference? iconRef;

    /// <summary>None until it is loaded.</summary>
    public Picture? icon;

    /// <summary>Turns left when last read.</summary>
    public int duration;

    public event Action? OnLoadedCallback;

    public static PictureReference? IconOf(SkillEffect effect) => (effect.skillEffectData.clientRef as SkillEffectData)?.iconRef is { id.Length: > 0 } icon ? icon : null;

    /// <summary>Whether the turns have changed.</summary>
    public bool UpdateValues()
    {
        if (IconOf(skillEffect) is { } other && other != iconRef)
        {
            iconRef = other;
            LoadIcon();
        }
        var changed = duration != skillEffect.remainingTurn;
        duration = skillEffect.remainingTurn;
        return changed;
    }

    /// <summary>What is still on its way is given back when it comes.</summary>
    public void Dispose()
    {
        load?.Release();
        (load, icon) = (null, null);
    }

    void LoadIcon()
    {
        Dispose();
        if (iconRef is null) return;
        var asked = load = World.Current.Assets.Load<Picture>(iconRef.id);
        asked.Completed += _ =>
        {
            if (asked != load) return;
            icon = asked.Result;
            OnLoadedCallback?.Invoke();
        };
    }
}
