namespace MonsterFive;

/// <summary>The skills that rules in code know by their id.</summary>
public static class SkillIds
{
    public const int Earthquake = 169;
    public const int LifeLeech = 184;
    public const int Jump = 186;
    public const int FlameOcean = 187;

    /// <summary>
    /// Ids without a row, whose rules wait for one. A new skill takes another id; one that is meant to have such a rule takes
    /// this id, which then moves up to the others.
    /// </summary>
    public static class Reserved
    {
        /// <summary>A blow that reaches a jumping monster.</summary>
        public const int AntiAirBlow = 13;

        /// <summary>A shot that reaches a jumping monster.</summary>
        public const int AntiAirShot = 32;

        /// <summary>The one attack that breaks no life leech.</summary>
        public const int Harmless = 195;

        /// <summary>The one projectile that no mirror sends back.</summary>
        public const int Unreflectable = 197;

        /// <summary>The one skill that no shield keeps out.</summary>
        public const int Piercing = 211;
    }
}
