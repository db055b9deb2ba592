/*
 * Plays through the life of tasks with real requests: counting progress, claiming a prize, and
 * starting again on the next day. Most results are read from the login reply, so Disconnect and
 * Enter come before those checks and also prove that the progress was kept. For a new day the test
 * moves the server's time with Tick, or changes the refresh times in the player's data directly.
 */
using FleetClient.LocalServer;
using PB;

namespace FleetClient.Tests.Server;

/// <summary>Tasks, which count what the player does.</summary>
public sealed class TaskTests : FeatureRig
{
    /// <summary>
    /// Captain id 3002 appoints someone and counts once. Id 0 puts nobody on the post, so the
    /// request succeeds but the counter stays at 0.
    /// </summary>
    [Theory]
    [InlineData(3002, 1)]
    [InlineData(0, 0)]
    public void CaptainTaskCountsOnlyAppointments(int captainId, int expectedCount)
    {
        const int AppointCaptainTask = 102;
        SendRequest<S2CSetCaptain>(
            ProtoIdDefine.SPACESHIP_SET_CAPTAIN, new C2SSetCaptain { spaceshipId = 2, posId = 1, captainId = captainId });
        Disconnect();
        Enter();
        Assert.Equal(
            expectedCount, loginReply.taskData!.task.Find(static task => task.taskId == AppointCaptainTask)!.schedule[0].value);
    }

    [Fact]
    public void WonMissionPaysUnlocksTheNextAndCountsForTasks()
    {
        // A test flight counts for no task, even after a mission that failed to load.
        var prizeRequest = new C2STaskGetPrize { taskId = { 1 } };
        // This battle is entered but never finished, and the test flight follows it. Winning the
        // flight must not be credited to battle 10001, so the prize stays locked below.
        SendRequest<S2CFightEnter>(ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        var testFlight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER,
            new C2SFightEnter { fightType = FightType.Test, battleId = 10015, testShip = new TestShip { uid = 1 } });
        Assert.Equal(MissionType.MT_KillAll, testFlight.mission[0].type); // ends the flight
        SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        Assert.Equal("任务尚未完成。", GetRejection(ProtoIdDefine.TASK_GET_PRIZE, prizeRequest));

        var fight = SendRequest<S2CFightEnter>(
            ProtoIdDefine.FIGHT_ENTER, new C2SFightEnter { fightType = FightType.PVE, battleId = 10001 });
        // Ships, their parts and their devices share one range of entity ids. The ids must be
        // distinct and must not exceed the maxEntityId that the server reports.
        var entityIds = fight.ship.SelectMany(static ship => ship.part.Select(static part => part.entityId)
            .Concat(ship.device.Select(static device => device.@base!.entityId)).Append(ship.@base!.entityId)).ToList();
        Assert.Equal(entityIds.Count, entityIds.Distinct().Count());
        Assert.InRange(entityIds.Max(), 1, fight.maxEntityId);
        Assert.Equal(3, fight.ship.Count(static ship => ship.@base!.campId == (int)CampId.FriendPlayer));
        Assert.Contains(fight.ship, static ship => ship.@base!.campId == (int)CampId.EnemyRobot);
        Assert.All(fight.ship, static ship => Assert.Equal(4, ship.part.Count));

        // An unfinished battle is offered again.
        Disconnect();
        Enter();
        Assert.Equal(10001, GetCurrentFight()?.battleId);
        var result = SendRequest<S2CFightOver>(ProtoIdDefine.FIGHT_OVER, new C2SFightOver { winner = 1 });
        Assert.Equal(700, result.awardItem[0].num);
        Assert.Equal(300, SendRequest<S2CTaskGetPrize>(ProtoIdDefine.TASK_GET_PRIZE, prizeRequest).award.Single().num);
        Disconnect();
        Enter();
        // The won mission has state 1, and the next one has appeared with state 0.
        Assert.Equal(
            [(10001, 1), (10002, 0)],
            loginReply.galaxyMission.Select(static mission => (mission.missionId, mission.state)));
        Assert.Null(GetCurrentFight());
        Assert.Equal(EntryState.Terminated, loginReply.taskData!.task.Single(static task => task.taskId == 1).state);

        // On the next day, daily tasks start again: for players online and at the next login, also after the clock was corrected.
        // Unclaimed rewards arrive by mail.
        SendRequest<S2CSendMsg>(ProtoIdDefine.CHAT_SEND_MSG, new C2SSendMsg { content = "hello" });
        S2CUpdateTasks? changedTasks = null;
        S2CPushMail? pushedMail = null;
        // Both listeners are registered before the tick, so that they can't miss what it sends.
        rig.Client.Listen<S2CUpdateTasks>(ProtoIdDefine.TASK_UPDATE_TASKS, update => changedTasks = update);
        rig.Client.Listen<S2CPushMail>(ProtoIdDefine.MAIL_PUSH_MAIL, update => pushedMail = update);
        server.Tick(GameServer.Now + (25 * 3_600_000L)); // days on which daylight saving time ends have 25 hours
        rig.WaitUntil(() => changedTasks is not null && pushedMail is not null);
        Assert.Equal(EntryState.Accepted, changedTasks!.task.Single(static task => task.taskId == 1).state);
        Assert.Equal((4010002, 20), (pushedMail!.mail[0].appendixes[0].id, pushedMail.mail[0].appendixes[0].num));
        // A refresh time of 1 is long past, and int.MaxValue is far ahead, as after a clock was
        // set back. Tasks must start again in both cases.
        foreach (var refreshTime in new[] { 1, int.MaxValue })
        {
            server.RunUnderLock(() => GetData<S2CUpdateTasks>().metaData.ForEach(meta => meta.nextRefreshTime = refreshTime));
            // Marks all tasks as completed but unclaimed, so that the next login has to mail all
            // their rewards together.
            server.RunUnderLock(() => GetData<S2CUpdateTasks>().task.ForEach(static task => task.state = EntryState.Completed));
            Disconnect();
            Enter();
            Assert.Equal(EntryState.Accepted, loginReply.taskData!.task.Single(static task => task.taskId == 1).state);
            // Mails from earlier rounds stay in the list, so the newest is taken from its end.
            var awards = loginReply.mailList!.mail[^1].appendixes;
            Assert.Equal([(4010001, 1700), (4010002, 150)], awards.Select(static award => (award.id, award.num)));
        }
    }
}
