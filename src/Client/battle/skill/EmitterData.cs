namespace Orv;

/// <summary>The authored data of an emitter.</summary>
public sealed class EmitterData;
