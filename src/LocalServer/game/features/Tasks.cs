using PB;

namespace FleetClient.LocalServer;

/// <summary>Counts progress for players' tasks and pays the rewards. Daily tasks are reset each day.</summary>
internal sealed class Tasks : IGameFeature
{
    private static readonly List<TaskRow> rows = ServerContent.Read<List<TaskRow>>("Tasks");

    public void RegisterHandlers(GameServer server)
    {
        server.AddLoginHandler(static (player, login) => login.taskData = RefreshTasks(player, GameServer.Now));
        server.Ticked += now =>
        {
            foreach (var player in server.Players.All.Where(player => player.Connection is not null && IsNewDay(player, now)))
            {
                player.PushAfterSave(ProtoIdDefine.TASK_UPDATE_TASKS, RefreshTasks(player, now));
                player.Save();
            }
        };
        server.RequestHandled += static (player, protoId) =>
        {
            if (protoId is not (ProtoIdDefine.FIGHT_OVER or ProtoIdDefine.SPACESHIP_SET_CAPTAIN
                or ProtoIdDefine.DUNGEON_USE_FLAG_SKILL))
            {
                CountAction(player, protoId);
            }
        };
        server.HandleRequest<C2STaskGetPrize, S2CTaskGetPrize>(ProtoIdDefine.TASK_GET_PRIZE, PayRewards);
    }

    /// <summary>Adds new tasks, and resets daily tasks when a new day has begun.</summary>
    private static S2CUpdateTasks RefreshTasks(Player player, long now)
    {
        var tasks = player.GetData<S2CUpdateTasks>();
        foreach (var type in rows.Select(static row => row.type).Distinct())
        {
            var meta = tasks.metaData.Find(meta => meta.type == type);
            if (meta is null)
            {
                tasks.metaData.Add(meta = new TaskMetaData { type = type });
            }

            if (IsOutdated(meta, now))
            {
                var today = DateTimeOffset.FromUnixTimeMilliseconds(GameServer.ToDate(now)).LocalDateTime.Date;
                meta.nextRefreshTime = (int)new DateTimeOffset(today.AddDays(1)).ToUnixTimeSeconds();
                var oldTasks = tasks.task.FindAll(task => FindRow(task.taskId)?.type == type);
                MailUncollectedAwards(player, GetRewards(oldTasks.FindAll(static task => task.state == EntryState.Completed)));
                tasks.task.RemoveAll(oldTasks.Contains);
            }
        }

        var newTasks = rows.Where(row => !tasks.task.Exists(task => task.taskId == row.taskId));
        tasks.task.AddRange([.. newTasks.Select(static row =>
            new TaskInfo { taskId = row.taskId, state = EntryState.Accepted, schedule = { new TaskSchedule() } })]);
        return tasks;
    }

    private static bool IsNewDay(Player player, long now) =>
        player.GetData<S2CUpdateTasks>().metaData.Exists(meta => IsOutdated(meta, now));

    /// <summary>
    /// Whether the daily tasks are from another day. That day may be in the future, if the system clock was wrong.
    /// </summary>
    private static bool IsOutdated(TaskMetaData metaData, long now)
    {
        const int MaxDaySeconds = 25 * 3600; // in seconds; the day on which daylight saving time ends has 25 hours
        return metaData.type == TaskType.Daily
            && metaData.nextRefreshTime - (GameServer.ToDate(now) / 1000) is <= 0 or > MaxDaySeconds;
    }

    /// <summary>Sends rewards that the player didn't collect in time by mail.</summary>
    private static void MailUncollectedAwards(Player player, List<AwardItem> awards)
    {
        if (awards.Count > 0)
        {
            Mails.Send(
                player, PlayerLanguage.CombineLanguages("舰队司令部", "Fleet Command"),
                PlayerLanguage.CombineLanguages("未领取的每日奖励", "Daily rewards left behind"),
                PlayerLanguage.CombineLanguages(
                    "新的一天开始了。您还没有领取之前的任务奖励，现附在这封邮件中。",
                    "A new day has begun. You had not collected these rewards for your daily tasks, so here they are."),
                [.. awards.GroupBy(static award => award.id, static award => award.num).Select(static awardGroup =>
                    new AwardItem { id = awardGroup.Key, num = awardGroup.Sum() })]);
        }
    }

    /// <summary>
    /// Counts an action for the player's tasks. Fights, captains and jumps call this directly, because the client sends the same
    /// messages for test flights, for clearing a seat and for jumps that cost no fuel.
    /// </summary>
    public static void CountAction(Player player, int protoId)
    {
        var messageName = MessageCatalogue.GetMessageName(protoId);
        var update = new S2CUpdateTasks();
        foreach (var task in player.GetData<S2CUpdateTasks>().task)
        {
            if (task.state == EntryState.Accepted && FindRow(task.taskId) is { } row && row.message == messageName)
            {
                task.state = ++task.schedule[0].value >= row.count ? EntryState.Completed : task.state;
                update.task.Add(task);
            }
        }

        if (update.task.Count > 0)
        {
            player.PushAfterSave(ProtoIdDefine.TASK_UPDATE_TASKS, update);
        }
    }

    private static S2CTaskGetPrize PayRewards(Player player, C2STaskGetPrize request)
    {
        var completedTasks = player.GetData<S2CUpdateTasks>().task.FindAll(task =>
            task.state == EntryState.Completed && request.taskId.Contains(task.taskId));
        if (completedTasks.Count == 0)
        {
            throw new RequestRejectedException("任务尚未完成。");
        }

        completedTasks.ForEach(static task => task.state = EntryState.Terminated);
        var award = GetRewards(completedTasks);
        Bag.GiveCurrency(player, award);
        player.PushAfterSave(ProtoIdDefine.TASK_UPDATE_TASKS, new S2CUpdateTasks { task = completedTasks });
        return new S2CTaskGetPrize { award = award };
    }

    private static List<AwardItem> GetRewards(List<TaskInfo> tasks) =>
        [.. tasks.SelectMany(static task => FindRow(task.taskId)?.award ?? [])];

    private static TaskRow? FindRow(int taskId) => rows.Find(row => row.taskId == taskId);

    /// <param name="message">The request that counts as progress, by its name in ProtoIdDefine.</param>
    private sealed record TaskRow(int taskId, TaskType type, string message, int count, List<AwardItem> award);
}
