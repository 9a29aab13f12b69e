namespace MonsterFive;

public partial class MonsterController
{
    /// <summary>
    /// The skills as the data has made them, before a copy took any slot. A joining client starts with the same ones, so these
    /// write the records that it reads.
    /// </summary>
    private SkillControllerBase[] _dealtSkills = [];

    /// <summary>Blank until the server has sent it.</summary>
    public MonsterDataInBattle Data { get; private set; } = new() { monsterRaceID = "", monsterUID = "" };

    /// <summary>The attribute levels of this battle: what the monster has learned, and what buffs add.</summary>
    public Dictionary<MonsterDef.Attribute, ModifiableIntStat> ModifiableAttributes { get; set; } = [];

    /// <summary>Energy a second.</summary>
    public ModifiableFloatStat ModifiableEnergyRecoverRate { get; private set; } = new(0);

    /// <summary>The share of the damage done that heals this monster.</summary>
    public ModifiableFloatStat LifeStealPct { get; private set; } = new(0);

    public StyleController? StyleController { get; set; }

    public int maxHP => _maxHP.Value;

    public float maxMP { get; private set; }

    public int CurHP => CurHPSyncVar.Value;

    public float CurMP => CurMPSyncVar.Value;

    /// <summary>Another monster takes this place, with skills of its own. Buffs, state and style stay.</summary>
    public void SetMonsterData(MonsterDataInBattle monsterData)
    {
        CurrentSkillIndex = -1;
        Data = monsterData;
        _maxHP.Value = monsterData.maxHP;
        maxMP = monsterData.maxMP;
        CurHPSyncVar.Value = monsterData.curHP;
        CurMPSyncVar.Value = monsterData.curMP;
        ModifiableEnergyRecoverRate = new(monsterData.energyRecover);
        LifeStealPct = new(0);
        ModifiableAttributes.Clear();
        foreach (var attribute in Enum.GetValues<MonsterDef.Attribute>())
            ModifiableAttributes.Add(attribute, new(monsterData.attributeLevels.GetValueOrDefault(attribute)?.baseValue ?? 0));
        MakeSkills();
        TakeBodyOfSkin();
        monsterReloadedEvent?.Invoke();
    }

    /// <summary>The client's prediction, until the server corrects it.</summary>
    public void ClientUpdateMP(float dt)
    {
        if (CurMP < maxMP)
            CurMPSyncVar.Value = Math.Clamp(CurMP + ModifiableEnergyRecoverRate.GetTotalValue() * dt, 0, maxMP);
    }

    /// <summary>As <see cref="ClientUpdateMP"/>, but adds to the energy of <see cref="Data"/>.</summary>
    public void UpdateMP(float dt)
    {
        if (Data.curMP < maxMP)
            AddMP(ModifiableEnergyRecoverRate.GetTotalValue() * dt);
    }

    public void AddMP(float amount) => SetEnergy(Data.curMP + amount);

    /// <param name="sender">The skill or buff that gives it. No rule depends on that.</param>
    public void AddMP(IScaledDef sender, float amount) => AddMP(amount);

    public void RemoveMP(float amount) => SetEnergy(Data.curMP - amount);

    public void SetMP(int amount) => SetEnergy(amount);

    /// <summary>At 0 the monster dies.</summary>
    public void SetHP(int amount)
    {
        CurHPSyncVar.Value = Data.curHP = Math.Clamp(amount, 0, maxHP);
        if (Data.curHP == 0)
            GoToState(StateTags.DEAD);
    }

    private void SetEnergy(float amount) => CurMPSyncVar.Value = Data.curMP = Math.Clamp(amount, 0, maxMP);

    private void MakeSkills()
    {
        foreach (var skill in Skills)
            skill.OnDestroy();
        Skills.Clear();
        var defs = new SkillDef?[MonsterData.SkillSlots];
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            defs[slot] = GameDataManager.Instance.SkillDefs.GetValueOrDefault(Data.GetSkillIDForSlot(slot));
            AddSkill(defs[slot]?.controllerScript, slot, defs[slot], isAux: false);
        }
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            if (defs[slot] is { controllerScript.Length: > 0 } def)
                AddSkill(def.auxControllerScript, slot, def, isAux: true);
        }
        _dealtSkills = [.. Skills];
    }

    // A skill whose class is unknown gets the base class, so that all others keep their places.
    private void AddSkill(string? className, int slot, SkillDef? def, bool isAux)
    {
        var skill = SkillFactory.Create(className) ?? new SkillControllerBase();
        skill.Initialize(this, slot, def, isAux);
        Skills.Add(skill);
    }

    private void TakeBodyOfSkin()
    {
        if (DynamicEntity == null)
            return;
        DynamicEntity.Position = InitialPosition;
        if (DynamicEntity is BoxEntity box && GameDataUtils.GetSkinDefForSkin(Data.MonsterSkinDataActive) is { } skin)
        {
            box.Width = skin.hitBoxSize.X;
            box.Height = skin.hitBoxSize.Y;
            box.Depth = skin.hitBoxSize.Z;
            box.Position = box.Position with { Y = box.Height / 2 };
        }
        InitialPosition = InitialPosition with { Y = DynamicEntity.Position.Y };
        PredictedEntityPosition = InterpolatedEntityPosition = DynamicEntity.Position;
    }
}
