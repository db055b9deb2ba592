namespace FleetEngine;

/// <summary>
/// Reads the pipeline state from material properties, for shaders with "#pragma state material". Blend factors and cull
/// mode are numeric values of <see cref="BlendFactor"/> and <see cref="CullMode"/>.
/// </summary>
internal static class MaterialStateReader
{
    private static readonly PropertyId sourceBlend = "_SrcBlend";
    private static readonly PropertyId targetBlend = "_DstBlend";
    private static readonly PropertyId cull = "_Cull";
    private static readonly PropertyId writesDepth = "_ZWrite";

    /// <summary>Property that switches the depth test: 0 disables it.</summary>
    private static readonly PropertyId comparesDepth = "_ZTest";

    public static RenderState ReadRenderState(Material material) => new(
        (BlendFactor)material.GetInt(sourceBlend),
        (BlendFactor)material.GetInt(targetBlend),
        (CullMode)material.GetInt(cull),
        material.GetInt(comparesDepth) == 0 ? DepthTest.Off : DepthTest.LessEqual,
        material.GetInt(writesDepth) != 0);
}
