using FleetEngine;

namespace FleetClient;

internal static class BattlefieldFactory
{
    /// <summary>
    /// Creates an object from a template, as a child of the parent. Null, with a logged error, if the template is missing.
    /// </summary>
    public static Transform? Create(string templateName, Transform parent)
    {
        var instance = BattleResManager.Instance.GetResGOInstanceByRN(templateName, ResPathTypeEnum.BattleMisc);
        if (instance is null)
        {
            Logger.LogErrorUnlimited($"Battle Misc : can not find template : {templateName}");
            return null;
        }

        instance.Active = true;
        instance.Transform.SetParentAndReset(parent);
        return instance.Transform;
    }

    /// <summary>Size of the battlefield along the x and z axes; 0 if no battle data is loaded.</summary>
    public static (int Length, int Width) Size =>
        BattleRDataManager.Instance.m_battleRData is { } battle ? (battle.m_length, battle.m_width) : (0, 0);
}
