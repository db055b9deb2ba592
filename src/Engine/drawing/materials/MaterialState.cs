namespace FleetEngine;

/// <summary>
/// Reads the pipeline state from material properties, for shaders with "#pragma state material". Blend factors and cull
/// mode are numeric values of <see cref="BlendFactor"/> and <see cref="CullMode"/>.
/// </summary>
internal static class MaterialState
{
    private static readonly PropertyId SourceBlend = "_SrcBlend";
    private static readonly PropertyId TargetBlend = "_DstBlend";
    private static readonly PropertyId Cull = "_Cull";
    private static readonly PropertyId WritesDepth = "_ZWrite";

    /// <summary>Property that switches the depth test: 0 disables it.</summary>
    private static readonly PropertyId ComparesDepth = "_ZTest";

    public static RenderState Read(Material material) => new(
        (BlendFactor)material.GetInt(SourceBlend),
        (BlendFactor)material.GetInt(TargetBlend),
        (CullMode)material.GetInt(Cull),
        material.GetInt(ComparesDepth) == 0 ? DepthTest.Off : DepthTest.LessEqual,
        material.GetInt(WritesDepth) != 0);
}
