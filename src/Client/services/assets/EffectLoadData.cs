using vorpack;

namespace FleetClient;

/// <summary>Parameters of an effect load, for callers that queue their own requests.</summary>
/// <param name="resKey">The caller's key for the effect.</param>
/// <param name="resPath">Full path of the effect's template.</param>
/// <param name="isOld">Returns true if the effect is no longer needed.</param>
/// <param name="onLoad">Called when the load has ended, successfully or not.</param>
public sealed record EffectLoadData<T>(T resKey, string resPath, Func<T, bool>? isOld, Action<Asset>? onLoad);
