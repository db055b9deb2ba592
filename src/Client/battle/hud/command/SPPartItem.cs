using FleetEngine;

namespace FleetClient;

/// <summary>Top view of a ship in four parts, whose colours change from white to red with their damage.</summary>
public sealed class SPPartItem
{
    /// <summary>Hit point types in the order of the image's parts.</summary>
    private static readonly SPHpTypeEnum[] kinds =
    [
        SPHpTypeEnum.StructureHpHead, SPHpTypeEnum.StructureHpTail,
        SPHpTypeEnum.StructureHpLeft, SPHpTypeEnum.StructureHpRight,
    ];

    private static readonly Color whole = Color.White;
    private static readonly Color scratched = new Color32(234, 225, 75);
    private static readonly Color damaged = new(1f, 0.6f, 0f);
    private static readonly Color critical = new Color32(201, 49, 60);

    private readonly Spaceship ownerSP;
    private readonly int[] mostHp;
    private readonly Graphic?[] parts = new Graphic?[kinds.Length];
    private readonly SceneObject? picture;

    public SPPartItem(Spaceship ownerSP, Transform? parent)
    {
        this.ownerSP = ownerSP;
        mostHp = Array.ConvertAll(kinds, ownerSP.GetMaxHp);
        if (ownerSP.SpaceshipRData.m_modelRN is not { Length: > 0 } model)
        {
            return;
        }

        // Load by path: the ship model is preloaded under the same name.
        picture = BattleResManager.Instance.GetResGOInstanceByRNF(
            ResHelper.GetResPath(ResPathTypeEnum.UISPPart, model), parent);
        for (var i = 0; i < parts.Length; i++)
        {
            parts[i] = picture?.Transform.Find($"Ship_00{i + 1}")?.GetComponent<Graphic>();
        }

        UpdatePartColor();
    }

    public void UpdatePartColor()
    {
        for (var i = 0; i < parts.Length; i++)
        {
            if (ColorOf(ownerSP.GetCurHp(kinds[i]), mostHp[i]) is { } color)
            {
                parts[i]?.Color = color;
            }
        }
    }

    public void Destroy() => EngineObject.Destroy(picture);

    /// <summary>Colour for the remaining hit points of a part. Null for a destroyed part, which keeps its last colour.</summary>
    internal static Color? ColorOf(int hp, int most)
    {
        var lost = (most - hp) / (float)most;
        return hp > 0.66f * most ? Color.Lerp(whole, scratched, Maths.Clamp01(lost))
            : hp > 0.33f * most ? Color.Lerp(scratched, damaged, Maths.Clamp01(lost - 0.33f))
            : hp < 1 ? null
            : Color.Lerp(damaged, critical, Maths.Clamp01(lost - 0.66f));
    }
}
