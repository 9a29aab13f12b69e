using System.Collections;

namespace MonsterFive.LocalServers;

/// <summary>A projectile, an orb or a beam in a room. The room moves it and tells its script what it touches.</summary>
internal abstract class Shot(BattleScript script, BattleEntity entity)
{
    /// <summary>Whose shot it is.</summary>
    public BattleScript Script => script;

    public BattleEntity Entity => entity;

    /// <summary>Whom it is aimed at. A reflection changes that.</summary>
    public abstract Fighter Target { get; }

    /// <summary>Decides who wins when shots meet.</summary>
    public abstract float Power { get; }

    /// <summary>It flies on after its skill's use, until its caster leaves the field.</summary>
    public bool IsDisconnected { get; set; }

    public bool IsOver { get; private set; }

    public virtual bool CollidesWithMonsters => true;

    public virtual bool CollidesWithShots => true;

    /// <summary>It has met a monster.</summary>
    protected bool HasHit { get; private set; }

    protected Room Room => script.Fighter.Room;

    /// <summary>For a script to yield.</summary>
    public IEnumerable WaitForEnd()
    {
        while (!IsOver)
            yield return null;
    }

    /// <summary>Ends it, and tells its script if it has hit nobody.</summary>
    public void Miss()
    {
        if (!IsOver && !HasHit)
            script.OnShotMissed(this);
        End();
    }

    /// <summary>Takes it out of the battle without telling its script.</summary>
    public void End()
    {
        if (IsOver)
            return;
        IsOver = true;
        SendEnd();
        Room.Send(EntityMessageCode.Destroyed, entity, BattleEntityMessage.Serialize);
    }

    /// <summary>Shows it to the clients: when it starts, and to one that joins.</summary>
    public abstract void SendStart();

    /// <summary>Once a step, after all moves.</summary>
    public virtual void SendChanges() { }

    public abstract void Move(float dt);

    /// <summary>It has begun to touch a monster that it can collide with.</summary>
    public abstract void Meet(Fighter fighter);

    protected abstract void SendEnd();

    protected void Hit(Fighter fighter)
    {
        HasHit = true;
        script.OnShotHit(this, fighter);
    }
}
