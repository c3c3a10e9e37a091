namespace TinAndThread;

/// <summary>Where on a unit a visual is attached.</summary>
public enum FxLayerEnum { MiddleFront, MiddleBack, BottomFront, BottomBack, TopFront, TopBack }
