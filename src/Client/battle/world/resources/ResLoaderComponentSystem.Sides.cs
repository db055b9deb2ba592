using FleetClient;

namespace Orv;

// What the sides fire is told apart by its colour.
public static partial class ResLoaderComponentSystem
{
    /// <summary>
    /// The name of an effect as the side of a unit shows it: the enemy's has a variant of its own where the content has
    /// one. Of nobody's unit it is the usual one.
    /// </summary>
    public static string NameFor(this ResLoaderComponent self, string name, Unit? unit) =>
        unit is null || MonoBridge.Instance.IsSkillEditorMode || unit.CampId == BattleRDataManager.Instance.m_ownSideCampId
            ? name : self.FoeNameOf(name);

    /// <summary>The same name when there is no variant.</summary>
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
