using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>
/// Draws the sprites of one sheet for all texts below an <see cref="InlineManager"/>. Must come after these texts in the
/// hierarchy, so that their sprites are known when it is drawn.
/// </summary>
public sealed class SpriteGraphic : Graphic
{
    private const string defaultShader = "Hidden/UI/Emoji";
    private const string Animated = "EMOJI_ANIMATION";

    private Material? defaultMater;

    [Authored]
    public SpriteAsset? m_spriteAsset;

    /// <summary>Manager that knows the texts whose sprites this graphic draws.</summary>
    internal InlineManager? Manager { get; set; }

    public override Texture Texture => m_spriteAsset?.TexSource ?? base.Texture;

    public override Material DefaultMaterial => m_spriteAsset is { } sheet
        ? defaultMater ??= MakeMaterial(sheet)
        : base.DefaultMaterial;

    protected override void Fill(UiMesh mesh)
    {
        if (Manager is null || m_spriteAsset is null)
        {
            return;
        }

        var offset = new Vector3(0f, Manager.m_offsetY, 0f);
        foreach (var (text, shown) in Manager.RecordsOf(m_spriteAsset.Id))
        {
            shown.Place = text.Transform.LocalToWorld * Transform.WorldToLocal;
            for (var i = 0; shown.visable && i + 3 < shown.Vertices.Count; i += 4)
            {
                mesh.AddQuad(Corner(shown, i), Corner(shown, i + 1), Corner(shown, i + 2), Corner(shown, i + 3));
            }
        }

        Vertex Corner(MeshInfo shown, int index) =>
            new(Vector3.Transform(shown.Vertices[index], shown.Place) + offset, Color, shown.UVs[index]);
    }

    private static Material MakeMaterial(SpriteAsset sheet)
    {
        var material = new Material(Shader.Find(defaultShader));
        if (!sheet.IsStatic)
        {
            material.EnableKeyword(Animated);
            material.SetFloat("_CellAmount", sheet.Column);
            material.SetFloat("_Speed", sheet.Speed);
        }

        return material;
    }
}
