/*
 * Keeps in its slot the turbo of a living monster on the bench. The server picks the lender when
 * the monster spawns or the first bench slot changes, sends a message to the clients and applies
 * the same message itself through Borrow. Borrow fills the queue, or marks the slot for emptying,
 * and acts at once only in IDLE or SPAWN; otherwise the next confirmed IDLE does it, so a skill in
 * use is not swapped out. Filling the slot also starts loading the lender's view, which the base
 * class uses as a disguise during the cast.
 */
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Lends its monster the turbo of the next living team mate. Only the server knows both benches, so it names the lender.</summary>
public sealed class SkillBorrow : DisguisingSkill
{
    private const int FirstBenchSlot = 1;

    /// <summary>The lender has gone during a use of its skill, which keeps the slot until that is over.</summary>
    private bool _isPlaceholderQueued;

    public string copiedMonsterRaceId => Held.Skin.monsterRaceId;

    /// <summary>Empty or null when nothing waits.</summary>
    public string? QueuedCopiedMonsterRaceId { get; private set; } = "";

    /// <summary>
    /// The confirmed state decides, not the shown one, which may be a prediction.
    /// </summary>
    private bool IsFree => mMonster.ConfirmedStateTag is StateTags.IDLE or StateTags.SPAWN;

    /// <summary>None if the monster has no turbo, or one that only copies others, which would never be ready in another's slot.</summary>
    public static SkillDef? FindTurboToLend(MonsterData lender) =>
        SkillCopy.FindDef(lender.skillID4) is { auxControllerScript: null or "" } turbo ? turbo : null;

    public override void Initialize(MonsterController monster, int skillIndex, SkillDef? skillData, bool isAux)
    {
        base.Initialize(monster, skillIndex, skillData, isAux);
        monster.OnStateChangedEvent += OnMonsterStateChanged;
        if (NetUtils.IsServer)
            monster.OwnerPlayer?.OnTeamChangedEvent += OnPlayerTeamChanged;
    }

    public override void OnDestroy()
    {
        // The base call must come first: it takes off the disguise, which still needs the copied
        // view, and makes any view still loading be destroyed on arrival.
        base.OnDestroy();
        directedSkillController.OnDestroy();
        DestroyView(copiedMonsterView);
        mMonster.OnStateChangedEvent -= OnMonsterStateChanged;
        mMonster.OwnerPlayer?.OnTeamChangedEvent -= OnPlayerTeamChanged;
    }

    /// <summary>
    /// IsDisguised is evaluated before the call, while the disguise is still on; read after it has
    /// come off, it would be false and the attack effect would not play.
    /// </summary>
    public void OnMonsterStateChanged(StateTags newState, MonsterController caster) => UpdateDisguise(newState, IsDisguised);

    public override void OnMonsterStateConfirmed(StateTags newState)
    {
        // Passing the bench slot twice gets this call through the slot filter below, so that a
        // lender is sought at spawn.
        if (newState == StateTags.SPAWN)
            OnPlayerTeamChanged(FirstBenchSlot, FirstBenchSlot);
        else if (newState == StateTags.IDLE && _isPlaceholderQueued)
            SetEmptySkillController();
        else if (newState == StateTags.IDLE)
            UpdateCopiedSkill(ignoreTurboRestriction: false);
    }

    /// <summary>Looks for a new lender. A client finds none, and waits for the server's message.</summary>
    public void OnPlayerTeamChanged(int slot1, int slot2)
    {
        // No message reaches the auxiliary controller of a copy.
        var isCopied = !mMonster.Skills.Contains(this);
        if (isCopied || (slot1 != FirstBenchSlot && slot2 != FirstBenchSlot))
            return;
        var message = new BorrowSkillMessage();
        if (GetNextAliveMonsterInTeam() is { } lender && FindTurboToLend(lender) is { } def)
        {
            message.borrowedSkillId = def.id;
            message.ownerMonsterRaceId = lender.monsterRaceID;
            message.ownerMonsterSkinData = GetSkinOf(lender);
            QueuedCopiedSkillAttLevel = lender.attributeLevels.GetValueOrDefault(def.attribute)?.GetTotalValue() ?? 0;
        }
        if (NetUtils.IsServer)
            SendToClients(message);
        Borrow(message);
    }

    /// <summary>Null on a client.</summary>
    public MonsterDataInBattle? GetNextAliveMonsterInTeam() =>
        NetUtils.IsServer && mMonster.OwnerPlayer is { } player && player.GetFirstMonsterAliveInBench() is { } slot
            ? player.MonsterTeam!.GetMonster(slot)
            : null;

    public override void ReceiveMessage(PacketReader message)
    {
        if (!NetUtils.IsDedicatedClient)
            return;
        Borrow(message.Read<BorrowSkillMessage>());
    }

    /// <summary>Puts the queued skill into the slot.</summary>
    /// <param name="ignoreTurboRestriction">Also when the monster has used its turbo.</param>
    public void UpdateCopiedSkill(bool ignoreTurboRestriction)
    {
        if (string.IsNullOrEmpty(QueuedCopiedMonsterRaceId) || QueuedCopiedSkillDef == null)
            return;
        var isSpent = mMonster.Data.statistics.turboUsed && directedSkillController.SkillDef is not { infiniteTurbo: true };
        if (isSpent && !ignoreTurboRestriction)
            return;
        PutIntoSlot(Queued);
        QueuedCopiedMonsterRaceId = null;
    }

    public void SetEmptySkillController()
    {
        _isPlaceholderQueued = false;
        PutIntoSlot(SkillCopy.None);
    }

    public async Task CreateCopiedMonsterView()
    {
        if (battleView == null)
            return;
        var skin = CheckSkin(copiedMonsterSkin, copiedMonsterRaceId);
        if (IsSelected(skin))
        {
            copiedMonsterView?.UpdateCustomization(skin);
            return;
        }
        var oldView = copiedMonsterView;
        Select(null);
        DestroyView(oldView);
        if (await CreateView(skin, () => IsSelected(skin) && copiedMonsterView == null) is { } view)
            Select(view);
    }

    public override void Serialize(PacketWriter writer)
    {
        writer.WriteInt(Held.SkillId);
        Held.Skin.Serialize(writer);
        writer.WriteInt(Held.AttributeLevel);
        writer.WriteInt(Held.MpCost);
        Held.Steps.Serialize(writer);
    }

    public override void Deserialize(PacketReader reader)
    {
        QueuedCopiedSkillDef = SkillCopy.FindDef(reader.ReadInt());
        QueuedCopiedMonsterSkin = MonsterSkinData.Deserialize(reader);
        QueuedCopiedSkillAttLevel = reader.ReadInt();
        QueuedSkillMpCost = reader.ReadInt();
        QueuedMovementparams = MonsterMovementParams.Deserialize(reader);
        QueuedCopiedMonsterRaceId = QueuedCopiedMonsterSkin.monsterRaceId;
        UpdateCopiedSkill(ignoreTurboRestriction: true);
    }

    public override void SerializeProgress(PacketWriter writer)
    {
        base.SerializeProgress(writer);
        writer.WriteString(QueuedCopiedMonsterRaceId ?? "");
        writer.WriteBool(_isPlaceholderQueued);
    }

    public override void DeserializeProgress(PacketReader reader)
    {
        base.DeserializeProgress(reader);
        QueuedCopiedMonsterRaceId = reader.ReadString();
        _isPlaceholderQueued = reader.ReadBool();
    }

    protected override void Prepare(SkillControllerBase controller, SkillCopy copy)
    {
        base.Prepare(controller, copy);
        CreateCopiedMonsterView().Forget();
    }

    private void Borrow(BorrowSkillMessage loan)
    {
        if (SkillCopy.FindDef(loan.borrowedSkillId) is not { } def)
        {
            QueuedCopiedMonsterRaceId = null;
            _isPlaceholderQueued = true;
            if (IsFree)
                SetEmptySkillController();
            return;
        }
        if (!GameDataManager.Instance.MonsterDefs.TryGetValue(loan.ownerMonsterRaceId, out var race))
            return;
        _isPlaceholderQueued = false;
        QueuedCopiedSkillDef = def;
        QueuedCopiedMonsterRaceId = loan.ownerMonsterRaceId;
        QueuedCopiedMonsterSkin = CheckSkin(loan.ownerMonsterSkinData, loan.ownerMonsterRaceId);
        QueuedSkillMpCost = def.mpCost;
        QueuedSkillCastTime = def.castTime;
        QueuedMovementparams = race.MonsterMovementParams;
        if (IsFree)
            UpdateCopiedSkill(ignoreTurboRestriction: false);
    }

    /// <summary>Names the skill to borrow, and its lender.</summary>
    public sealed class BorrowSkillMessage : SkillMessageBase
    {
        /// <summary>One that names no skill ends the loan.</summary>
        public int borrowedSkillId = -1;
        public string ownerMonsterRaceId = "";
        public MonsterSkinData ownerMonsterSkinData = new();

        public override void ExchangeFields(IPacketArchive archive)
        {
            base.ExchangeFields(archive);
            archive.Int(ref borrowedSkillId);
            archive.Text(ref ownerMonsterRaceId);
            ownerMonsterSkinData.ExchangeFields(archive);
        }
    }
}
