using vorpack;

namespace FleetClient;

/// <summary>Parameters of an effect load, for callers that queue their own requests.</summary>
/// <param name="Key">The caller's key for the effect.</param>
/// <param name="EffectPath">Full path of the effect's template.</param>
/// <param name="IsOutdated">Returns true if the effect is no longer needed.</param>
/// <param name="OnLoaded">Called when the load has ended, successfully or not.</param>
public sealed record EffectLoadData<T>(T Key, string EffectPath, Func<T, bool>? IsOutdated, Action<Asset>? OnLoaded);
