using FleetClient;

namespace Orv;

// Effects in the colours of each side.
public static partial class ResLoaderComponentSystem
{
    /// <summary>
    /// Name of an effect for the side of a unit. Enemies have a variant if the content contains one. For null, the normal
    /// effect is used.
    /// </summary>
    public static string GetEffectName(this ResLoaderComponent self, string name, Unit? unit) =>
        unit is null || MonoBridge.Instance.IsSkillEditorMode || unit.CampId == BattleRDataManager.Instance.m_ownSideCampId
            ? name : self.GetEnemyEffectName(name);

    /// <summary>Name of the enemy's variant of an effect, or the same name if there is none.</summary>
    internal static string GetEnemyEffectName(this ResLoaderComponent self, string name)
    {
        if (!self.EnemyEffectNames.TryGetValue(name, out var enemyName))
        {
            var variant = name + "_Foe";
            enemyName = vorpack.Asset.IsAssetExist(PathDefine.GetAssetPath(EAssetPathType.BulletEffect, variant).Path)
                ? variant
                : name;
            self.EnemyEffectNames[name] = enemyName;
        }

        return enemyName;
    }
}
