using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// An auxiliary controller that puts copies of other skills into its slot, which holds an <see cref="EmptySkill"/> otherwise.
/// Server and clients each make the copies themselves, so all rules go by confirmed states: a predicted cast may yet be refused.
/// </summary>
public abstract class CopyingSkill : SkillControllerBase
{
    /// <summary>The copied skill's own auxiliary controller, which is in no list of the monster.</summary>
    private SkillControllerBase? _copiedAuxController;
    private MonsterController? _followedEnemy;

    /// <summary>Null when nothing waits.</summary>
    public SkillDef? QueuedCopiedSkillDef { get; protected set; }

    public MonsterSkinData QueuedCopiedMonsterSkin { get; protected set; } = new();

    public int QueuedCopiedSkillAttLevel { get; protected set; }

    public int QueuedSkillMpCost { get; protected set; }

    public float QueuedSkillCastTime { get; protected set; }

    public MonsterMovementParams QueuedMovementparams { get; protected set; } = new();

    /// <summary>What the slot holds.</summary>
    public SkillControllerBase directedSkillController => mMonster.Skills[m_skillIndex];

    /// <summary>The copy in the slot has been cast, and is not cleared away yet.</summary>
    public bool wasCastingThisSkill { get; protected set; }

    /// <summary>What the controller in the slot was made from.</summary>
    protected SkillCopy Held { get; private set; } = SkillCopy.None;

    /// <summary>All queued values together.</summary>
    protected SkillCopy Queued
    {
        get => new(
            QueuedCopiedSkillDef, QueuedCopiedMonsterSkin, QueuedCopiedSkillAttLevel, QueuedSkillMpCost, QueuedSkillCastTime,
            QueuedMovementparams);
        set
        {
            QueuedCopiedSkillDef = value.Def;
            QueuedCopiedMonsterSkin = value.Skin;
            QueuedCopiedSkillAttLevel = value.AttributeLevel;
            QueuedSkillMpCost = value.MpCost;
            QueuedSkillCastTime = value.CastTime;
            QueuedMovementparams = value.Steps;
        }
    }

    protected bool IsSlotInUse => mMonster.CurrentSkillIndex == m_skillIndex;

    /// <summary>A copy that came now would cost the monster its beam.</summary>
    protected bool IsChargingBeam => mMonster.BuffDebuffs.Exists(static buff => buff.Def.name == nameof(EnergyBlastCharge));

    public override void OnDestroy()
    {
        DestroyCopiedAuxController();
        _followedEnemy?.OnStateConfirmedEvent -= OnEnemyStateChanged;
    }

    /// <summary>Follows the opponent, once there is one. Further calls do nothing.</summary>
    public void SuscribeToEnemyStatechanges()
    {
        if (_followedEnemy != null || mMonster.CurrentBattle?.GetEnemies(mMonster) is not [var enemy, ..])
            return;
        _followedEnemy = enemy;
        enemy.OnStateConfirmedEvent += OnEnemyStateChanged;
        OnEnemyFound(enemy);
    }

    public virtual void OnEnemyStateChanged(StateTags newState, MonsterController caster) { }

    /// <summary>A copy that starts afresh, as a charge does when it becomes its beam, keeps its price.</summary>
    public void OnDirectedSkillControllerInitialized() => directedSkillController.ModifiableMpCost = m_modifiableMpCost.baseValue;

    public override void SerializeProgress(PacketWriter writer)
    {
        Held.Serialize(writer);
        Queued.Serialize(writer);
        writer.WriteBool(wasCastingThisSkill);
        writer.WriteBool(directedSkillController.skillCanBeUsedMethod is SkillCanBeUsed_PreventAlways);
        writer.WriteInt(directedSkillController.ModifiableMpCost);
        writer.WriteFloat(directedSkillController.ModifiableCastTime);
        directedSkillController.Serialize(writer);
        directedSkillController.SerializeProgress(writer);
    }

    public override void DeserializeProgress(PacketReader reader)
    {
        var held = SkillCopy.Deserialize(reader);
        Queued = SkillCopy.Deserialize(reader);
        wasCastingThisSkill = reader.ReadBool();
        var isPrevented = reader.ReadBool();
        var mpCost = reader.ReadInt();
        var castTime = reader.ReadFloat();

        // On this client the buffs have come after the copy. On the server the copy may be newer, and so without their bonuses.
        var hasSameStats = directedSkillController.ModifiableMpCost == mpCost && directedSkillController.ModifiableCastTime == castTime;
        if (held.Def != Held.Def || !hasSameStats)
            PutIntoSlot(held);
        directedSkillController.Deserialize(reader);
        directedSkillController.DeserializeProgress(reader);
        if (isPrevented)
            directedSkillController.skillCanBeUsedMethod = new SkillCanBeUsed_PreventAlways();
    }

    protected virtual void OnEnemyFound(MonsterController enemy) { }

    /// <summary>Gives a new copy what is special to this way of copying, before it takes the slot.</summary>
    protected abstract void Prepare(SkillControllerBase controller, SkillCopy copy);

    /// <summary>Replaces the slot's controller: by the placeholder, for a copy of no skill.</summary>
    protected void PutIntoSlot(SkillCopy copy)
    {
        DestroyCopiedAuxController();
        directedSkillController.OnDestroy();
        Held = copy;
        var def = copy.Def ?? SkillDef!;
        var controller = CreateController(def.controllerScript, def, isAux: false);
        if (copy.Def != null)
        {
            if (!string.IsNullOrEmpty(def.auxControllerScript) && def.auxControllerScript != SkillDef!.auxControllerScript)
                _copiedAuxController = CreateController(def.auxControllerScript, def, isAux: true);
            controller.displayableNameGetter = new DisplayableNameGetter_ShowCustomName(GetDisplayableName());
            controller.mockupAttributeLevels = mMonster.ModifiableAttributes.DeepClone();
            controller.mockupAttributeLevels.TryAdd(def.attribute, new(0));
            controller.mockupAttributeLevels[def.attribute].SetBaseValue(copy.AttributeLevel);
            Prepare(controller, copy);
            controller.GoTo_READY();
        }
        mMonster.SetSkill(m_skillIndex, controller);
    }

    /// <summary>Makes a copy an ordinary skill with this cost and cast time, even one of a turbo.</summary>
    protected void SetPrice(SkillControllerBase controller, int mpCost, float castTime)
    {
        ModifiableMpCost = controller.ModifiableMpCost = mpCost;
        ModifiableCastTime = controller.ModifiableCastTime = castTime;
        controller.ForceSetIsTurbo(false);
        controller.OnInitializedEvent += OnDirectedSkillControllerInitialized;
    }

    /// <summary>Shows the queued skill on the button, but leaves the slot as it is.</summary>
    protected void AnnounceQueuedSkill()
    {
        directedSkillController.Enabled = false;
        if (QueuedCopiedSkillDef is not { } def)
            return;
        directedSkillController.displayableButtonIconGetter = new DisplayableCastIconGetter_ShowCustomIcon(def.icon);
        mMonster.FakeIconChangeToSkill(m_skillIndex, def.id);
    }

    private SkillControllerBase CreateController(string? className, SkillDef def, bool isAux)
    {
        var controller = SkillFactory.Create(className) ?? new();
        controller.Initialize(mMonster, m_skillIndex, def, isAux);
        return controller;
    }

    private void DestroyCopiedAuxController()
    {
        _copiedAuxController?.OnDestroy();
        _copiedAuxController = null;
    }
}
