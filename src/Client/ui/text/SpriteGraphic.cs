using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>
/// Draws the sprites of one sheet for all texts below an <see cref="InlineManager"/>. Must come after these texts in the
/// hierarchy, so that their sprites are known when it is drawn.
/// </summary>
public sealed class SpriteGraphic : Graphic
{
    private const string DefaultShaderName = "Hidden/UI/Emoji";
    private const string Animated = "EMOJI_ANIMATION";

    private Material? defaultMaterial;

    [Authored]
    public SpriteAsset? m_spriteAsset;

    /// <summary>Manager that knows the texts whose sprites this graphic draws.</summary>
    internal InlineManager? Manager { get; set; }

    public override Texture Texture => m_spriteAsset?.TexSource ?? base.Texture;

    public override Material DefaultMaterial => m_spriteAsset is { } sheet
        ? defaultMaterial ??= CreateMaterial(sheet)
        : base.DefaultMaterial;

    protected override void FillMesh(UiMesh mesh)
    {
        if (Manager is null || m_spriteAsset is null)
        {
            return;
        }

        var offset = new Vector3(0f, Manager.m_offsetY, 0f);
        foreach (var (text, meshInfo) in Manager.GetMeshInfos(m_spriteAsset.Id))
        {
            meshInfo.Place = text.Transform.LocalToWorld * Transform.WorldToLocal;
            for (var i = 0; meshInfo.visable && i + 3 < meshInfo.Vertices.Count; i += 4)
            {
                mesh.AddQuad(
                    CreateVertex(meshInfo, i), CreateVertex(meshInfo, i + 1), CreateVertex(meshInfo, i + 2),
                    CreateVertex(meshInfo, i + 3));
            }
        }

        Vertex CreateVertex(MeshInfo meshInfo, int index) =>
            new(Vector3.Transform(meshInfo.Vertices[index], meshInfo.Place) + offset, Color, meshInfo.UVs[index]);
    }

    private static Material CreateMaterial(SpriteAsset sheet)
    {
        var material = new Material(Shader.Find(DefaultShaderName));
        if (!sheet.IsStatic)
        {
            material.EnableKeyword(Animated);
            material.SetFloat("_CellAmount", sheet.Column);
            material.SetFloat("_Speed", sheet.Speed);
        }

        return material;
    }
}
