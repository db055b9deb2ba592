namespace FleetClient;

/// <summary>Name and rank of the opponent in the arena.</summary>
public sealed class EnemyInfo
{
    public EnemyInfo(UIReference? uiref)
    {
        if (BattleRDataManager.Instance.EnemyFPs is [{ @base: { } player }, ..])
        {
            uiref.Find<TextCus>("TxtName")?.Text = player.roleName ?? "";
            uiref.Find<TextCus>("TxtRank")?.Text =
                CSharpCallLuaPort.Instance.GetOnlineArenaLvName(player.arenaLevel) ?? "";
        }
    }
}
