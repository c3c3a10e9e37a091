namespace TinAndThread;

/// <summary>How an ad ended: only a completed one earns its reward.</summary>
public enum AdsShowCompletionState { SKIPPED, COMPLETED, UNKNOWN }

public enum AdLoadState { NOT_LOADED, LOADING, LOADED }

public enum ConsentState { WAITING, REFUSED, APPROVED }
