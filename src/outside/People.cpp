/*
 * Holds the fixed people of the test network and finds them by id or access token. The list is
 * built at the first call and stays unchanged until the program ends, so pointers into it can be
 * kept and compared. A token is a prefix with the id behind it, which lets findPersonByToken()
 * undo accessTokenOf() without a table of logins.
 */
#include "outside/People.h"

#include <algorithm>

namespace {

constexpr std::string_view TOKEN_PREFIX = "secret-of-";

} // namespace

// Ids are longer than a real number can hold, as on real networks.
const std::vector<Person>& people() {
    // The order matters beyond the player's first place: the server works out friends' scores from
    // the position, and the daily lives go round in this order.
    static const std::vector<Person> PEOPLE = {
        {"90071992547409931", "Rabbit", "rabbit.jpg"},

        {"90071992547409932", "Fuchs", "fox.jpg", 2},
        {"90071992547409933", "Panda", "panda.jpg", 3},
        {"90071992547409934", "Grenouille", "frog.jpg", 5},
        {"90071992547409935", "Porco", "pig.jpg", 5},
        {"90071992547409936", "Коала", "koala.jpg", 5},
        {"90071992547409937", "Λιοντάρι", "lion.jpg", 8},
        {"90071992547409938", "Maymun", "monkey.jpg", 11},
        {"90071992547409939", "Gatto", "cat.jpg", 14},
        {"90071992547409940", "Oso", "bear.jpg", 18},
        {"90071992547409941", "Oso", "polar-bear.jpg", 21},
        {"90071992547409942", "Tigre", "tiger.jpg", 26},
        {"90071992547409943", "Корова", "cow.jpg", 30},
        {"90071992547409944", "Ποντίκι", "mouse.jpg", 37},

        {"90071992547409945", "Σκύλος", "dog.jpg"},
        {"90071992547409946", "Лошадь", "horse.jpg"},
        {"90071992547409947", "Wolf", "wolf.jpg"},
        {"90071992547409948", "Mapache", "raccoon.jpg"},
        {"90071992547409949", "Dsungarischer Zwerghamster", "hamster.jpg"},
        {"90071992547409950", "Unicorn", ""},
    };
    return PEOPLE;
}

const Person* findPerson(const std::string& id) {
    const auto found = std::ranges::find(people(), id, &Person::id);
    return found == people().end() ? nullptr : &*found;
}

std::string accessTokenOf(const Person& person) { return std::string(TOKEN_PREFIX) + person.id; }

// Gives null for a wrong prefix as well as for an unknown id behind the right one.
const Person* findPersonByToken(const std::string& accessToken) {
    return accessToken.starts_with(TOKEN_PREFIX) ? findPerson(accessToken.substr(TOKEN_PREFIX.size())) : nullptr;
}
