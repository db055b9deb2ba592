using FleetClient;

namespace Orv;

// Effects in the colours of each side.
public static partial class ResLoaderComponentSystem
{
    /// <summary>
    /// Name of an effect for the side of a unit. Enemies have a variant if the content contains one. For null, the normal
    /// effect is used.
    /// </summary>
    public static string NameFor(this ResLoaderComponent self, string name, Unit? unit) =>
        unit is null || MonoBridge.Instance.IsSkillEditorMode || unit.CampId == BattleRDataManager.Instance.m_ownSideCampId
            ? name : self.FoeNameOf(name);

    /// <summary>Name of the enemy's variant of an effect, or the same name if there is none.</summary>
    internal static string FoeNameOf(this ResLoaderComponent self, string name)
    {
        if (!self.FoeNames.TryGetValue(name, out var known))
        {
            var variant = name + "_Foe";
            known = vorpack.Asset.IsAssetExist(PathDefine.GetAssetPath(EAssetPathType.BulletEffect, variant).Path)
                ? variant
                : name;
            self.FoeNames[name] = known;
        }

        return known;
    }
}
