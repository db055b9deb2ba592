using System.Diagnostics.CodeAnalysis;
using FleetEngine;

namespace FleetClient;

public static class EngineObjectExtention
{
    /// <summary>True for null and for destroyed engine objects.</summary>
    public static bool IsNull([NotNullWhen(false)] this object? o) =>
        o is null || (o is EngineObject engineObject && !EngineObject.Exists(engineObject));
}
