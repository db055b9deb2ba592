using FleetEngine;

namespace FleetClient;

/// <summary>Top view of a ship in four parts, whose colours change from white to red with their damage.</summary>
public sealed class SPPartItem
{
    /// <summary>Hit point types in the order of the image's parts.</summary>
    private static readonly SPHpTypeEnum[] hpTypes =
    [
        SPHpTypeEnum.StructureHpHead, SPHpTypeEnum.StructureHpTail,
        SPHpTypeEnum.StructureHpLeft, SPHpTypeEnum.StructureHpRight,
    ];

    private static readonly Color undamagedColor = Color.White;
    private static readonly Color scratchedColor = new Color32(234, 225, 75);
    private static readonly Color damagedColor = new(1f, 0.6f, 0f);
    private static readonly Color criticalColor = new Color32(201, 49, 60);

    private readonly Spaceship ownerSP;
    private readonly int[] maxHp;
    private readonly Graphic?[] partImages = new Graphic?[hpTypes.Length];
    private readonly SceneObject? shipImage;

    public SPPartItem(Spaceship ownerSP, Transform? parent)
    {
        this.ownerSP = ownerSP;
        maxHp = Array.ConvertAll(hpTypes, ownerSP.GetMaxHp);
        if (ownerSP.SpaceshipRData.m_modelRN is not { Length: > 0 } modelName)
        {
            return;
        }

        // Load by path: the ship model is preloaded under the same name.
        shipImage = BattleResManager.Instance.GetResGOInstanceByRNF(
            ResHelper.GetResPath(ResPathTypeEnum.UISPPart, modelName), parent);
        for (var i = 0; i < partImages.Length; i++)
        {
            partImages[i] = shipImage?.Transform.Find($"Ship_00{i + 1}")?.GetComponent<Graphic>();
        }

        UpdatePartColor();
    }

    public void UpdatePartColor()
    {
        for (var i = 0; i < partImages.Length; i++)
        {
            if (GetColor(ownerSP.GetCurHp(hpTypes[i]), maxHp[i]) is { } color)
            {
                partImages[i]?.Color = color;
            }
        }
    }

    public void Destroy() => EngineObject.Destroy(shipImage);

    /// <summary>Colour for the remaining hit points of a part. Null for a destroyed part, which keeps its last colour.</summary>
    internal static Color? GetColor(int hp, int maxHp)
    {
        var lostFraction = (maxHp - hp) / (float)maxHp;
        return hp > 0.66f * maxHp ? Color.Lerp(undamagedColor, scratchedColor, Maths.Clamp01(lostFraction))
            : hp > 0.33f * maxHp ? Color.Lerp(scratchedColor, damagedColor, Maths.Clamp01(lostFraction - 0.33f))
            : hp < 1 ? null
            : Color.Lerp(damagedColor, criticalColor, Maths.Clamp01(lostFraction - 0.66f));
    }
}
