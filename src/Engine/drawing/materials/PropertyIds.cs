namespace FleetEngine;

/// <summary>Properties that many shaders have.</summary>
public static class PropertyIds
{
    public static readonly PropertyId Color = "_Color";
    public static readonly PropertyId MainTexture = "_MainTex";
}
