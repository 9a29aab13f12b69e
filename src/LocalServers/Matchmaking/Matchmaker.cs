/*
 * Keeps the open searches and running matches in memory and pairs them when clients poll; there is
 * no timer. Start registers a search under a new ticket, and each Ask with that ticket refreshes
 * it, drops abandoned ones, and may find an opponent. FindOpponent then arranges the match in a
 * store transaction, attaches it to the searches of both sides and opens it on the battle server.
 * The polls that follow hand out the address until the player has joined.
 */
using MonsterFive.Engine;

namespace MonsterFive.LocalServers;

/// <summary>Brings players together who search for a battle. Whoever finds nobody in time gets a bot.</summary>
internal sealed class Matchmaker
{
    private const string Address = "127.0.0.1";

    /// <summary>A search gets a bot after a random number of seconds between these two.</summary>
    private const double MinBotWait = 2;
    private const double MaxBotWait = 5;

    /// <summary>The opponent is drawn from this many bots nearest to the player's fame.</summary>
    private const int BotCandidateCount = 2;

    /// <summary>The bots that the player's last open searches ended with, the latest first.</summary>
    private const string LastBotsKey = "LastBot";
    private const int LastBotCount = 3;

    /// <summary>
    /// Guards the searches, the matches and the changing members of each Search. FindOpponent runs
    /// a store transaction while holding it, whereas Start and TryHoldRoom finish theirs before
    /// they take it.
    /// </summary>
    private readonly Lock _lock = new();
    private readonly Store _store;
    private readonly BattleServer _battles;
    private readonly SocialServer _social;
    private readonly ServerSettings _settings;
    private readonly Dictionary<string, Search> _searches = [];
    /// <summary>
    /// Matches that are over stay here until the next one is arranged, so readers have to check
    /// IsOver.
    /// </summary>
    private readonly List<Match> _matches = [];

    public Matchmaker(Store store, BattleServer battles, SocialServer social, ServerSettings settings)
    {
        _store = store;
        _battles = battles;
        _social = social;
        _settings = settings;
        social.LoggedOut = RequireNewPoll;
    }

    /// <summary>
    /// Only registers the search; even an opponent who is already waiting is not looked for before
    /// a later Ask. Throws if the session has ended, the player has no monster, or the tutorial is
    /// at a step without a battle.
    /// </summary>
    public ClientCreateTicketResponse Start(string session, string partyPass, bool ignoreBots)
    {
        var (id, refusesBots, tutorial) = _store.Run(transaction =>
        {
            var player = FindPlayer(transaction, session);
            if (player.ReadUserData().MonsterPool.Count == 0)
                throw new BadArgumentException("There is no monster to fight with");
            // The client's wish to avoid bots counts only if the player's stored text is exactly
            // "True"; a missing text means no.
            var mayIgnoreBots = player.GetText(GameConfig.ABLE_TO_IGNORE_BOTS_KEY) == bool.TrueString;
            return (player.Id, ignoreBots && mayIgnoreBots, FindTutorialBattle(player));
        });
        // The pass proves nothing: it is the challenger's public id.
        var challenge = partyPass == ""
            ? null
            : _social.FindAcceptedChallenge(id) ?? throw new BadArgumentException("There is no accepted challenge");
        // A draw of 0.5 gives 2 + 0.5 * 3 = 3.5 seconds, or 1.75 at speed 2.
        var wait = (MinBotWait + Random.Shared.NextDouble() * (MaxBotWait - MinBotWait)) / _settings.Speed;
        // An infinite deadline means that time never brings a bot. A challenge to a bot has one
        // too, but FindOpponent does not wait for it.
        var search = new Search
        {
            Ticket = Secrets.MakeTicket(),
            PlayerId = id,
            Challenge = challenge,
            Friend = challenge == null ? null : DescribeFriend(id, challenge),
            BotDeadline = refusesBots || challenge != null ? double.PositiveInfinity : Clock.RealTime + wait,
            Tutorial = tutorial,
            LastAsked = Clock.RealTime,
        };
        lock (_lock)
        {
            RemoveTimedOutSearches();
            // A player has one search at most. The former one is taken out directly and not
            // through Remove, which would end the challenge that the new search may share.
            // Removing entries while enumerating a Dictionary is allowed in .NET.
            foreach (var former in _searches.Values.Where(former => former.PlayerId == id))
                _searches.Remove(former.Ticket);
            _searches.Add(search.Ticket, search);
        }
        return new() { Ticket = search.Ticket, ErrorMessage = "", Status = PlayerMatchmakingStatus.INITIALIZING };
    }

    /// <summary>How far a search is. The game asks again and again until its battle has begun.</summary>
    public ClientMatchmakeResponse Ask(string ticket)
    {
        lock (_lock)
        {
            // Before the others are removed: after a long stall the player's own search looks abandoned too.
            if (_searches.TryGetValue(ticket, out var search))
                search.LastAsked = Clock.RealTime;
            RemoveTimedOutSearches();
            if (search == null)
                throw new BadArgumentException("The search is unknown or has ended");
            // Asked only without a match, since FindOpponent ends the challenge as soon as there
            // is one and the friend would then seem to have left.
            if (search.Match == null && HasFriendLeft(search))
            {
                Remove(search);
                throw new BadArgumentException(ClientMatchmakeResponse.FriendLeft);
            }
            // The first poll only sets HasWaited below, and the second is the earliest that can
            // look for an opponent. If another search has found this one meanwhile, Match is set
            // and the poll just reports it.
            if (search is { Match: null, HasWaited: true })
                FindOpponent(search);
            search.HasWaited = true;
            return Describe(search);
        }
    }

    /// <summary>False once there is an opponent.</summary>
    public bool Cancel(string ticket)
    {
        lock (_lock)
        {
            // An unknown ticket gives false as well, so false alone does not prove that there is
            // an opponent.
            if (!_searches.TryGetValue(ticket, out var search) || search.Match != null)
                return false;
            Remove(search);
            return true;
        }
    }

    /// <summary>False unless the player has a battle in this room that still runs. It then waits a while for the player.</summary>
    public bool TryHoldRoom(string session, string room)
    {
        var player = _store.Run(transaction => FindPlayer(transaction, session).Id);
        lock (_lock)
        {
            var running = _matches.Find(match => match.Id == room && !match.IsOver);
            // Covers both a player who is not in this match and one who has left it for a newer
            // one.
            if (running?.FindPerson(player) is not { HasLeft: false })
                return false;
            running.AwaitPlayer();
            return true;
        }
    }

    private static PlayerRecord FindPlayer(StoreTransaction transaction, string session) =>
        Accounts.FindByTicket(transaction, session) ?? throw new BadArgumentException(ClientCreateTicketResponse.SessionEnded);

    /// <summary>
    /// Null means that no tutorial battle is due and the search is an ordinary one. Any step other
    /// than a battle refuses the search.
    /// </summary>
    private static TutorialStep.WinBattle? FindTutorialBattle(PlayerRecord player) => TutorialProgress.GetStep(player) switch
    {
        null => null,
        TutorialStep.WinBattle battle => battle,
        _ => throw new BadArgumentException("This step of the tutorial has no battle"),
    };

    /// <summary>A player who may have closed the game gets an opponent only after it has asked again.</summary>
    private void RequireNewPoll(string player)
    {
        lock (_lock)
        {
            // FindOpponent and CanMeet both require HasWaited, so until the next Ask this search
            // neither looks for an opponent nor is found by one.
            foreach (var search in _searches.Values.Where(search => search.PlayerId == player))
                search.HasWaited = false;
        }
    }

    private void RemoveTimedOutSearches()
    {
        foreach (var search in _searches.Values.Where(search => search.IsAbandoned))
            Remove(search);
    }

    /// <summary>
    /// Ending the challenge is what lets the friend's next Ask notice that this side is gone. Call
    /// it with the lock held.
    /// </summary>
    private void Remove(Search search)
    {
        _searches.Remove(search.Ticket);
        search.Challenge?.End();
    }

    /// <summary>Also if the friend's game has accepted but does not begin to search.</summary>
    private bool HasFriendLeft(Search search)
    {
        if (search.Challenge is not { } challenge)
            return false;
        // A bot never has to search. A friend has PollTimeout from the moment of accepting to
        // begin; after that, another search with the same challenge must exist.
        var isAwaited = challenge.Bot != null || Clock.RealTime - challenge.AcceptedAt <= Search.PollTimeout;
        return challenge.IsOver || !(isAwaited || _searches.Values.Any(other => other != search && other.Challenge == challenge));
    }

    private void FindOpponent(Search search)
    {
        // Null with OnlyBots, even if somebody else is waiting.
        var opponent = _settings.OnlyBots ? null : _searches.Values.FirstOrDefault(other => CanMeet(search, other));
        var needsNoWait = search.Tutorial != null || search.Challenge?.Bot != null;
        if (opponent == null && !needsNoWait && Clock.RealTime < search.BotDeadline)
            return;
        // Comes before any change in memory: if it throws, the search still has no match and the
        // next Ask tries again.
        var match = _store.Run(transaction => Arrange(transaction, search, opponent));
        search.Match = match;
        // One call serves both sides, because CanMeet pairs only searches with the same challenge.
        search.Challenge?.End();
        if (opponent != null)
            opponent.Match = match;
        _matches.RemoveAll(old => old.IsOver);
        // One battle at a time: whoever gets a new one has left the old.
        foreach (var old in _matches)
        {
            foreach (var contestant in match.Contestants)
                old.FindPerson(contestant.Player.PlayerId)?.HasLeft = true;
        }
        // Added only after the loop, which would otherwise mark the contestants as having left
        // their new match too.
        _matches.Add(match);
        // Still under the lock, so no poll can hand out the address before the battle server knows
        // the match.
        _battles.Open(match);
    }

    /// <summary>
    /// Two open searches both have a null challenge and so may meet, while challenged friends meet
    /// only each other. Fame plays no part between people, and a tutorial never pairs with anyone.
    /// </summary>
    private static bool CanMeet(Search search, Search other)
    {
        var isWaiting = other != search && other is { Match: null, HasWaited: true };
        return isWaiting && search.Tutorial == null && other.Tutorial == null && other.Challenge == search.Challenge;
    }

    private Match Arrange(StoreTransaction transaction, Search search, Search? opponent)
    {
        if (search.Tutorial is { } step)
            return ArrangeTutorial(new(transaction, search.PlayerId), step, search.Ticket);
        // Players and teams are read now and not when the search began, so changes made while
        // waiting count.
        var first = Invite(transaction, search);
        var second = opponent != null
            ? Invite(transaction, opponent)
            : InviteBot(new(transaction, search.Challenge?.Bot ?? ChooseBot(transaction, first.Player)), first);
        var match = new Match(first.Player.ArenaLevel.ToString(), first, second) { IsFriendly = search.Challenge != null };
        foreach (var contestant in match.Contestants)
        {
            // Only contestants with a ticket can rejoin; InviteBot sets none. The text joins
            // arena, ticket, address with port, and match id with "@".
            if (contestant.Ticket != null)
                new PlayerRecord(transaction, contestant.Player.PlayerId).SetText(GameConfig.RECONNECTION_DATA,
                    $"{match.ArenaId}@{contestant.Ticket}@{Address}:{_battles.Port}@{match.Id}");
        }
        return match;
    }

    /// <summary>It leaves nothing to rejoin with: a lesson cannot be taken up in its middle.</summary>
    private static Match ArrangeTutorial(PlayerRecord player, TutorialStep.WinBattle step, string ticket) =>
        TutorialMatch.Create(step, Describe(player, isBot: false), player.ReadUserData(), ticket);

    private static Contestant Invite(StoreTransaction transaction, Search search)
    {
        var player = new PlayerRecord(transaction, search.PlayerId);
        return new() { Player = Describe(player, isBot: false), Team = BattleTeams.Create(player.ReadUserData()), Ticket = search.Ticket };
    }

    /// <summary>None of the last ones, nor one with the portrait of the latest or the player's own.</summary>
    private static string ChooseBot(StoreTransaction transaction, MatchMakingPlayerData opponent)
    {
        var player = new PlayerRecord(transaction, opponent.PlayerId);
        // Split returns at least one element, so lastBots[0] exists even for a player who has met
        // no bot yet.
        var lastBots = (player.GetText(LastBotsKey) ?? "").Split(',');
        int[] takenPortraits = [opponent.TrainerSkinId, GetPortrait(new(transaction, lastBots[0]))];
        var nearestFirst = transaction.Select($"""
            SELECT id FROM players JOIN statistics ON player = id
            WHERE is_bot AND statistics.name = {GameConfig.FAME_KEY}
            ORDER BY abs(value - {opponent.fameInterval.CentralFame})
            """, row => new PlayerRecord(transaction, row.GetString(0)));
        // The filter comes before Take, so excluded bots do not use up places. With fame 100 and
        // bots at 105, 90 and 130, a recent 105 leaves 90 and 130 to draw from.
        var candidates = nearestFirst
            .Where(bot => !lastBots.Contains(bot.Id) && !takenPortraits.Contains(GetPortrait(bot)))
            .Take(BotCandidateCount)
            .ToList();
        var chosen = candidates[Random.Shared.Next(candidates.Count)].Id;
        // The newest goes first and the oldest drops out: C before "A,B,D" is stored as "C,A,B".
        player.SetText(LastBotsKey, string.Join(',', lastBots.Prepend(chosen).Take(LastBotCount)));
        return chosen;
    }

    /// <summary>
    /// A missing or unreadable skin counts as 0, so such players share one portrait in ChooseBot.
    /// </summary>
    private static int GetPortrait(PlayerRecord player) =>
        int.TryParse(player.GetText(GameConfig.TRAINER_SKIN_ID_KEY, readOnly: false), out var skin) ? skin : 0;

    /// <summary>
    /// Team and hesitation follow the opponent's fame and arena; the bot's own fame matters only
    /// for choosing it.
    /// </summary>
    private static Contestant InviteBot(PlayerRecord bot, Contestant opponent)
    {
        var fame = opponent.Player.fameInterval.CentralFame;
        return new()
        {
            Player = Describe(bot, isBot: true),
            Team = BattleTeams.CreateForBot(opponent.Team, opponent.Player.ArenaLevel, fame),
            Hesitation = Handicap.GetHesitation(fame),
        };
    }

    private static MatchMakingPlayerData Describe(PlayerRecord player, bool isBot)
    {
        const int range = 20;
        // The bounds are not clamped: fame 10 gives -10 to 30. ChooseBot and InviteBot use only
        // the middle value.
        var fame = player.GetStatistic(GameConfig.FAME_KEY);
        return new()
        {
            UserName = player.Name,
            PlayerId = player.Id,
            TrainerSkinId = GetPortrait(player),
            fameInterval = new(fame - range, fame, fame + range),
            ArenaLevel = player.GetStatistic(GameConfig.ARENA_LEVEL_KEY),
            IsBot = isBot,
        };
    }

    /// <summary>
    /// Read once in Start, before the lock is taken, and then shown by each poll that still waits.
    /// </summary>
    private MatchMakingPlayerData DescribeFriend(string player, AcceptedChallenge challenge) => _store.Run(transaction =>
        Describe(new PlayerRecord(transaction, challenge.GetFriendOf(player)), isBot: challenge.Bot != null));

    private ClientMatchmakeResponse Describe(Search search)
    {
        if (search.Match is not { } match)
        {
            var isOpen = search.Challenge == null;
            return new()
            {
                Status = isOpen ? PlayerMatchmakingStatus.WAITING_FOR_MATCH : PlayerMatchmakingStatus.WAITING_FOR_PARTY,
                AwaitedFriend = search.Friend,
            };
        }
        // Splits the match into the asker's own side, under true, and the enemies, under false.
        // Single throws unless exactly one contestant carries this ticket, so whoever builds a
        // match must pass the ticket on.
        var contestants = match.Contestants.ToLookup(contestant => contestant.Ticket == search.Ticket);
        // Without an address, or the game would join again.
        if (contestants[true].Single().HasJoined)
            return new() { Status = PlayerMatchmakingStatus.IN_GAME };
        return new()
        {
            Status = PlayerMatchmakingStatus.MATCHED,
            ServerAddress = Address,
            ServerPort = _battles.Port,
            Ticket = search.Ticket,
            RoomUID = match.Id,
            ArenaId = match.ArenaId,
            EnemiesPlayerData = contestants[false].Select(enemy => enemy.Player).ToList(),
        };
    }
}
