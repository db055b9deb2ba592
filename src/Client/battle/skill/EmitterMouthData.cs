namespace Orv;

/// <summary>The authored data of one mouth of an emitter.</summary>
public sealed class EmitterMouthData;
