namespace TinAndThread;

/// <summary>The cut-in as battles have it.</summary>
public static class UltimateCutIn
{
    public static UltimateSkillCinematicController Make()
    {
        var (veil, portrait) = (new CutInVeil(), CutInPortrait.Make());
        var controller = new UltimateSkillCinematicController
        {
            image = veil, auraFx = UltimateAura.Template, portraitAnimationGraphic = portrait, fadeOutTime = 0.75f, fadeInTime = 0.3f, cameraZoomInTime = 0.35f, cameraZoomOutTime = 0.3f,
            ultimateUseSound = new() { clip = new("battle/ultimate") },
        };
        _ = new SceneObject("UltimateCutIn", controller, veil) { Ui.Screen("Foreground", portrait) };
        return controller;
    }
}
