using System.IO.Compression;
using PB;

namespace FleetClient;

// Recorded battles.
public sealed partial class BattleLoadManager
{
    /// <summary>The battle of recordings that name none.</summary>
    private const int UsualReplay = 51001;

    /// <summary>Fetches a recorded battle and plays it.</summary>
    public void PlayFightLog(string url) =>
        HttpRequestManager.Instance.AsyncGetAndSaveByFightLog(url, ReadReplayFile);

    /// <summary>Plays a recorded battle.</summary>
    public void EnterReplay(LogData logData)
    {
        if (logData.enterData is not { } message)
        {
            return;
        }

        EndBattleOnly();
        BattleRDataManager.Instance.SetS2CFightEnter(message);
        BattleRDataManager.Instance.m_replayData = logData;
        LoadBattle(message.roomId);
    }

    /// <summary>A file that holds no battle is deleted, so that the next try fetches it anew.</summary>
    private void ReadReplayFile(HttpRequestDefine.HttpRequestResultTypeEnum result, string path)
    {
        try
        {
            if (result == HttpRequestDefine.HttpRequestResultTypeEnum.Success && Read(path) is { enterData: { } message } logData)
            {
                message.battleId = message.battleId == 0 ? UsualReplay : message.battleId;
                EnterReplay(logData);
                return;
            }
        }
        catch (Exception error)
        {
            Logger.LogErrorUnlimited($"Battle Load Replay : path({path}) : ({error})");
        }

        if (path.Length > 0)
        {
            File.Delete(path);
        }

        UIManagerCS.Instance.OpenLua(
            (int)PanelIdEnum.Notify, [LanguageManager.Instance.GetText(TextIdDefine.Id_BattleLoadManager_Text_0)]);
    }

    private static LogData? Read(string path)
    {
        if (new FileInfo(path) is not { Exists: true, Length: > 0 })
        {
            return null;
        }

        using var archive = ZipFile.OpenRead(path);
        using var entry = archive.Entries[0].Open();
        using var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        return ProtobufNetUtil.Deserialize<LogData>(bytes.ToArray());
    }
}
