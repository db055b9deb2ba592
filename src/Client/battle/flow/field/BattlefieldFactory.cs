using FleetEngine;

namespace FleetClient;

internal static class BattlefieldFactory
{
    /// <summary>
    /// Creates an object from a template, as a child of the parent. Null, with a logged error, if the template is missing.
    /// </summary>
    public static Transform? Make(string template, Transform parent)
    {
        var part = BattleResManager.Instance.GetResGOInstanceByRN(template, ResPathTypeEnum.BattleMisc);
        if (part is null)
        {
            Logger.LogErrorUnlimited($"Battle Misc : can not find template : {template}");
            return null;
        }

        part.Active = true;
        part.Transform.SetParentAndReset(parent);
        return part.Transform;
    }

    /// <summary>Size of the battlefield along the x and z axes; 0 if no battle data is loaded.</summary>
    public static (int Length, int Width) Size =>
        BattleRDataManager.Instance.m_battleRData is { } battle ? (battle.m_length, battle.m_width) : (0, 0);
}
