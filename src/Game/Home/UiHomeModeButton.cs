namespace TinAndThread;

public enum ModeType { CASTLE, MIRROR, MAGIC_BEAN, PVP_ARENA, STORY }

/// <summary>A way to a mode of battles.</summary>
public partial class UiHomeModeButton : UiHomeButton
{
    public ModeType mode;

    public bool Is(ModeType type) => mode == type;
}
