namespace TinAndThread;

/// <summary>Stands on a control that does not sound like all the others.</summary>
public interface IClickSound;
