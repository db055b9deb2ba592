namespace FleetEngine;

/// <summary>Materials of a renderer: either shared with other renderers or own copies.</summary>
public abstract partial class Renderer
{
    private Material?[] materials = [];
    private bool[] ownsMaterial = [];

    /// <summary>The materials as assigned. Other renderers may use them too.</summary>
    [Authored]
    public IReadOnlyList<Material?> SharedMaterials
    {
        get => materials;
        set
        {
            // Copies that belong to this renderer stay its own if they are assigned again.
            Material?[] newMaterials = [.. value];
            var ownsNewMaterial = new bool[newMaterials.Length];
            for (var i = 0; i < materials.Length; i++)
            {
                if (ownsMaterial[i] && Array.IndexOf(newMaterials, materials[i]) is >= 0 and var index)
                {
                    ownsNewMaterial[index] = true;
                    ownsMaterial[i] = false;
                }
            }

            DestroyOwnMaterials();
            (materials, ownsMaterial) = (newMaterials, ownsNewMaterial);
        }
    }

    public Material? SharedMaterial
    {
        get => materials.Length > 0 ? materials[0] : null;
        set
        {
            if (materials.Length == 0)
            {
                SharedMaterials = [value];
            }
            else
            {
                ReplaceMaterial(0, value);
            }
        }
    }

    /// <summary>
    /// The first material. Reading this property replaces it by a copy that belongs to this renderer only and is
    /// destroyed with it.
    /// </summary>
    public Material? Material
    {
        get => materials.Length == 0 ? null : GetOwnMaterial(0);
        set => SharedMaterial = value;
    }

    /// <summary>All materials. Reading this property replaces them by copies that belong to this renderer only.</summary>
    public IReadOnlyList<Material?> Materials
    {
        get
        {
            for (var i = 0; i < materials.Length; i++)
            {
                GetOwnMaterial(i);
            }

            return materials;
        }

        set => SharedMaterials = value;
    }

    private Material? GetOwnMaterial(int index)
    {
        if (!ownsMaterial[index] && Exists(materials[index]))
        {
            materials[index] = new Material(materials[index]!);
            ownsMaterial[index] = true;
        }

        return materials[index];
    }

    private void ReplaceMaterial(int index, Material? material)
    {
        if (materials[index] != material)
        {
            if (ownsMaterial[index])
            {
                Destroy(materials[index]);
            }

            (materials[index], ownsMaterial[index]) = (material, false);
        }
    }

    private void DestroyOwnMaterials()
    {
        for (var i = 0; i < materials.Length; i++)
        {
            ReplaceMaterial(i, null);
        }
    }
}
