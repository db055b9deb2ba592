using FleetEngine;

namespace FleetClient;

/// <summary>
/// Replaces the materials of a model depending on the quality level. If a level has no materials, the current ones are
/// kept.
/// </summary>
public sealed class MaterialModifier : Component
{
    [Authored]
    public Material[] lowMaterials = [];

    [Authored]
    public Material[] midMaterials = [];

    [Authored]
    public Material[] highMaterials = [];

    private MeshRenderer? meshRenderer;
    private SkinnedMeshRenderer? skinnedMeshRenderer;
    private HomeEarth? homeEarth;

    /// <summary>Applies the materials for the player's quality level.</summary>
    /// <param name="sceneType">Ignored.</param>
    public void SetSceneMaterial(int sceneType)
    {
        if (meshRenderer is null && skinnedMeshRenderer is null)
        {
            return;
        }

        var materials = Player.Instance.QualityLevel switch
        {
            EQualityLevel.Low => lowMaterials,
            EQualityLevel.Middle => midMaterials,
            EQualityLevel.High => highMaterials,
            _ => [],
        };
        if (materials.Length > 0)
        {
            meshRenderer?.SharedMaterials = materials;
            skinnedMeshRenderer?.SharedMaterials = materials;
        }

        homeEarth?.UpdateEarthLv(0);
    }

    protected override void OnCreated()
    {
        meshRenderer = GetComponent<MeshRenderer>();
        skinnedMeshRenderer = GetComponent<SkinnedMeshRenderer>();
        homeEarth = GetComponent<HomeEarth>();
    }
}
