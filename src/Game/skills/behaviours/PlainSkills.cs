/*
 * Gives skills without rules of their own a class that SkillFactory can create by name. With empty
 * bodies they inherit each hook from SkillControllerBase: damage passes through the skill's own
 * steps unchanged, and Use starts a cast only from READY. Renaming a class breaks the rows that
 * name it.
 */
namespace MonsterFive;

// Names that rows may give as their controllerScript. These skills do what their row says, and nothing else.

public sealed class BiteSkill : SkillControllerBase;

public sealed class BloomsdaySkill : SkillControllerBase;

public sealed class EnergyRemoval : SkillControllerBase;

public sealed class Headbutt : SkillControllerBase;

public sealed class Immaterial : SkillControllerBase;

public sealed class Kattogan : SkillControllerBase;

public sealed class MagicWhirlwind : SkillControllerBase;

public sealed class PhoenixSkill : SkillControllerBase;

public sealed class PiroPiroSeed : SkillControllerBase;

public sealed class PlanetSkill : SkillControllerBase;

public sealed class RemoveDebuff : SkillControllerBase;

public sealed class ScaryFace : SkillControllerBase;

public sealed class SeedPlantSkill : SkillControllerBase;

public sealed class SoulSwitch : SkillControllerBase;

public sealed class SuperKiRegen : SkillControllerBase;

public sealed class Trap : SkillControllerBase;

public sealed class WaterCannon : SkillControllerBase;
