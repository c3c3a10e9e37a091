namespace TinAndThread;

/// <summary>Controls that only some roles see.</summary>
public sealed class RoleExclusives
{
    readonly List<(SceneObject Control, GuildInfo.Role[] Roles)> controls = [];

    /// <summary>For those who may do it; the control comes back.</summary>
    public T For<T>(T control, params GuildInfo.Role[] roles) where T : Component
    {
        controls.Add((control.Object, roles));
        return control;
    }

    public void Init(GuildInfo.Role role) => controls.ForEach(entry => entry.Control.IsActive = entry.Roles.Contains(role));
}
