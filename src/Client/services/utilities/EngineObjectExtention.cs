using System.Diagnostics.CodeAnalysis;
using FleetEngine;

namespace FleetClient;

public static class EngineObjectExtention
{
    /// <summary>True for nothing, and for an object of the engine that has been destroyed.</summary>
    public static bool IsNull([NotNullWhen(false)] this object? o) =>
        o is null || (o is EngineObject thing && !EngineObject.Exists(thing));
}
