using vorpack;

namespace FleetClient;

/// <summary>What a request for an effect consists of, for callers that keep requests of their own.</summary>
/// <param name="resKey">What the caller knows the effect by.</param>
/// <param name="resPath">The template's whole path.</param>
/// <param name="isOld">Tells whether the request has been overtaken.</param>
/// <param name="onLoad">Told when the load has ended.</param>
public sealed record EffectLoadData<T>(T resKey, string resPath, Func<T, bool>? isOld, Action<Asset>? onLoad);
