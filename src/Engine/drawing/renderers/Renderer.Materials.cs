namespace FleetEngine;

/// <summary>The materials of a renderer: shared with others, or copies of its own.</summary>
public abstract partial class Renderer
{
    private Material?[] materials = [];
    private bool[] isOwn = [];

    /// <summary>The materials as they were given, shared with all who use them.</summary>
    [Authored]
    public IReadOnlyList<Material?> SharedMaterials
    {
        get => materials;
        set
        {
            // Own copies that come back stay own.
            Material?[] wanted = [.. value];
            var kept = new bool[wanted.Length];
            for (var i = 0; i < materials.Length; i++)
            {
                if (isOwn[i] && Array.IndexOf(wanted, materials[i]) is >= 0 and var place)
                {
                    kept[place] = true;
                    isOwn[i] = false;
                }
            }

            DestroyOwn();
            (materials, isOwn) = (wanted, kept);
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
                Replace(0, value);
            }
        }
    }

    /// <summary>
    /// The first material; reading it makes a copy for this renderer alone, which goes when the renderer does.
    /// </summary>
    public Material? Material
    {
        get => materials.Length == 0 ? null : GetOwnMaterial(0);
        set => SharedMaterial = value;
    }

    /// <summary>All materials; reading makes copies for this renderer alone.</summary>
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
        if (!isOwn[index] && Exists(materials[index]))
        {
            materials[index] = new Material(materials[index]!);
            isOwn[index] = true;
        }

        return materials[index];
    }

    private void Replace(int index, Material? material)
    {
        if (materials[index] != material)
        {
            if (isOwn[index])
            {
                Destroy(materials[index]);
            }

            (materials[index], isOwn[index]) = (material, false);
        }
    }

    private void DestroyOwn()
    {
        for (var i = 0; i < materials.Length; i++)
        {
            Replace(i, null);
        }
    }
}
